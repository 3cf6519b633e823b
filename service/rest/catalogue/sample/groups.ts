/*
 * Every label, group, person and album here is invented. The cards, covers and portraits are made from these lines.
 */

type Look = 'girls' | 'boys';

export type AlbumPlan = {
  name: string;
  type: 'single' | 'digital' | 'mini' | 'full' | 'repackage' | 'compilation' | 'live' | 'remix';
  /** A date, or the days from the day on which the sample data is made. */
  released: string | number;
  /** The album's colours, by the name of a palette; its versions take further ones. */
  palette: string;
  versions: string[];
};

export type GroupPlan = {
  name: string;
  aliases?: string[];
  label: string;
  /** Korea alone where it is missing. */
  countries?: string[];
  problematic?: true;
  debut: string;
  disbanded?: string;
  look: Look;
  /** Stage names, the leader first. A name after "ex:" has left the group. */
  members: string;
  albums: AlbumPlan[];
  /** The group whose sub-unit or soloist this is; its members come from there. */
  partOf?: string;
};

export const labels = [
  'Paper Lantern Entertainment',
  'Blue Hour Music',
  'Moss Garden Records',
  'Orbit Thirteen',
  'Honeycomb Sound',
  'Northbound Company',
];

/** "name | type | release | palette | versions", one album a line. */
function albums(lines: string): AlbumPlan[] {
  return lines
    .trim()
    .split('\n')
    .map((line) => {
      const [name = '', type = '', released = '', palette = '', versions = ''] = line
        .split('|')
        .map((part) => part.trim());
      return {
        name,
        type: type as AlbumPlan['type'],
        released: /^\d+$/.test(released) ? Number(released) : released,
        palette,
        versions: versions.split(',').map((version) => version.trim()),
      };
    });
}

export const groups: GroupPlan[] = [
  {
    name: 'MARBLE SODA',
    aliases: ['마블소다', 'MASO'],
    label: 'Honeycomb Sound',
    debut: '2021-05-12',
    look: 'girls',
    members: 'Nari Danbi Solmi Bomnal Chacha',
    albums: albums(`
      First Fizz          | mini       | 2021-05-12 | soda     | Cherry ver., Lime ver., Cola ver.
      Sunday Club         | mini       | 2022-02-21 | peach    | Brunch ver., Matinee ver.
      Postcards from Pluto | full       | 2022-10-17 | lilac    | Stamp ver., Letter ver., Comet ver.
      Bubble Theory       | single     | 2023-06-05 | lagoon   | Photobook ver.
      Sugar Static        | mini       | 2024-03-18 | candy    | Signal ver., Noise ver., Pocket ver.
      Good Weather Fund   | full       | 2025-07-07 | sunrise  | Clear ver., Breeze ver., Shower ver.
      Marble Run          | mini       | 2026-09-14 | mint     | Left ver., Right ver.
    `),
  },
  {
    name: 'NOVALUNE',
    aliases: ['노바룬'],
    label: 'Orbit Thirteen',
    debut: '2019-09-23',
    look: 'boys',
    members: 'Garon Iden Taeo Luan Hyul Benno Seum',
    albums: albums(`
      Zero Gravity Letter | mini       | 2019-09-23 | midnight | Day ver., Night ver.
      Perigee             | mini       | 2020-06-15 | ocean    | Near ver., Far ver.
      The Second Moon     | full       | 2021-03-29 | violet   | Waxing ver., Full ver., Waning ver.
      The Second Moon: Eclipse | repackage | 2021-09-06 | ember | Corona ver.
      Tidal Lock          | mini       | 2022-08-22 | lagoon   | Pull ver., Push ver.
      Dear Satellite      | full       | 2023-11-13 | dusk     | Sender ver., Receiver ver., Static ver.
      Soft Landing        | mini       | 2025-02-10 | sand     | Dust ver., Flag ver.
      Afterglow Atlas     | full       | 2026-06-22 | sunrise  | North ver., East ver., West ver.
    `),
  },
  {
    name: 'Foxlight',
    aliases: ['폭스라이트'],
    label: 'Moss Garden Records',
    debut: '2020-11-02',
    look: 'girls',
    members: 'Yeoul Bitsol Songi Neulbom Rumin Hayul',
    albums: albums(`
      Lantern Hour        | mini       | 2020-11-02 | ember    | Wick ver., Flame ver.
      Nine Small Fires    | full       | 2021-10-11 | forest   | Moss ver., Amber ver., Smoke ver.
      Tail of Autumn      | mini       | 2022-09-26 | rust     | Maple ver., Ginkgo ver.
      Wintering           | single     | 2023-12-04 | frost    | Photobook ver.
      Thicket             | full       | 2024-10-07 | forest   | Root ver., Branch ver.
      Firefly Radio       | mini       | 2026-05-11 | lemon    | AM ver., FM ver.
    `),
  },
  {
    name: 'PAPER KITE CLUB',
    aliases: ['PKC', '종이연'],
    label: 'Paper Lantern Entertainment',
    debut: '2022-04-18',
    look: 'boys',
    members: 'Barami Marun Doyul Nalgae Sildo',
    albums: albums(`
      Tie a Wish          | mini       | 2022-04-18 | sky      | Red String ver., Blue String ver.
      Tailwind            | mini       | 2023-01-30 | lemon    | Up ver., Away ver.
      Rooftop Season      | full       | 2023-09-18 | sunset   | Antenna ver., Laundry ver., Pigeon ver.
      Fold Here           | single     | 2024-06-24 | paper    | Photobook ver.
      Windmill Street     | mini       | 2025-05-19 | meadow   | No. 1 ver., No. 2 ver.
      Long Way Down       | full       | 2026-10-26 | dusk     | Cloud ver., Field ver.
    `),
  },
  {
    name: 'KORALIE',
    aliases: ['코랄리'],
    label: 'Blue Hour Music',
    debut: '2018-07-09',
    disbanded: '2024-07-08',
    look: 'girls',
    members: 'Badam Sanho Jinjuri Padori ex:Moarin',
    albums: albums(`
      Shell Phone         | mini       | 2018-07-09 | coral    | Ring ver., Tone ver.
      Low Tide, High Heels | full       | 2019-08-19 | lagoon   | Sand ver., Neon ver.
      Mermaid Hours       | mini       | 2020-07-27 | mint     | Dusk ver., Dawn ver.
      Saltwater Cinema    | full       | 2022-07-11 | ocean    | Screen ver., Seat ver., Ticket ver.
      Last Ferry          | compilation | 2024-05-27 | frost    | Harbour ver.
    `),
  },
  {
    name: 'HEXA PIER',
    problematic: true,
    label: 'Northbound Company',
    debut: '2020-02-17',
    look: 'boys',
    members: 'Ryuan Dael Ohjin Kyoan Seodam Wonbi',
    albums: albums(`
      Six Lamps           | mini       | 2020-02-17 | steel    | Odd ver., Even ver.
      Concrete Garden     | mini       | 2021-01-25 | forest   | Crack ver., Bloom ver.
      Night Freight       | full       | 2022-05-09 | midnight | Cargo ver., Crane ver., Container ver.
      Signal Red          | mini       | 2023-04-03 | ember    | Stop ver., Go ver.
      Breakwater          | full       | 2024-11-18 | ocean    | Wave ver., Wall ver.
      Harbour Lights      | live       | 2025-12-08 | violet   | Concert ver.
    `),
  },
  {
    name: 'Peach Compass',
    aliases: ['피치컴퍼스'],
    label: 'Honeycomb Sound',
    debut: '2023-03-06',
    look: 'girls',
    members: 'Boksun Aebo Rowoo Harimi Jubi Sunnae Dodam',
    albums: albums(`
      Which Way, Peach?   | mini       | 2023-03-06 | peach    | North ver., South ver.
      Map of Maybe        | mini       | 2023-11-20 | lilac    | Fold ver., Pin ver., Legend ver.
      Detour              | single     | 2024-07-22 | sunset   | Photobook ver.
      Home Is a Verb      | full       | 2025-04-14 | candy    | Door ver., Window ver., Kettle ver.
      Orchard Express     | mini       | 2026-08-03 | meadow   | Platform ver., Dining Car ver.
      Next Stop, Summer   | single     | 38         | sunrise  | Ticket ver.
    `),
  },
  {
    name: 'GLASS WHALE',
    label: 'Blue Hour Music',
    debut: '2019-04-01',
    look: 'boys',
    members: 'Haeon Murin Taerok Jaehul',
    albums: albums(`
      Fifty Two Hertz     | mini       | 2019-04-01 | ocean    | Deep ver., Surface ver.
      Slow Blue           | full       | 2020-10-12 | midnight | Hull ver., Bell ver.
      Breath Hold         | mini       | 2022-01-17 | frost    | In ver., Out ver.
      Aquarium After Hours | full       | 2023-08-28 | violet   | Guard ver., Diver ver., Jelly ver.
      Salt                | mini       | 2025-09-15 | steel    | Grain ver., Block ver.
    `),
  },
  {
    name: 'TANGERINE CLOUD',
    aliases: ['감귤구름', 'TACL'],
    label: 'Paper Lantern Entertainment',
    debut: '2022-08-08',
    look: 'girls',
    members: 'Gyulmi Haesol Ondo Nurian Byeolha',
    albums: albums(`
      Jeju Weather Report | mini       | 2022-08-08 | tangerine | Sunny ver., Windy ver.
      Peel                | mini       | 2023-05-15 | sunset   | Zest ver., Pith ver.
      Cumulus Kids        | full       | 2024-04-29 | sky      | Puff ver., Float ver., Drift ver.
      Vitamin Sea         | single     | 2024-12-02 | mint     | Photobook ver.
      Warm Front          | full       | 2026-02-23 | sunrise  | High ver., Low ver.
    `),
  },
  {
    name: 'Seven Sparrows',
    label: 'Moss Garden Records',
    debut: '2021-02-22',
    look: 'boys',
    members: 'Chamsae Olan Doran Riano Siyul Narae Eunsol',
    albums: albums(`
      Telephone Wire      | mini       | 2021-02-22 | paper    | Perch ver., Song ver.
      Crumbs              | mini       | 2021-11-15 | rust     | Bread ver., Rice ver.
      Early Bird Special  | full       | 2022-12-05 | lemon    | Dawn ver., Diner ver., Bus ver.
      Migration Office    | full       | 2024-02-05 | sky      | Form A ver., Form B ver.
      Nest Egg            | mini       | 2025-10-20 | meadow   | Twig ver., Feather ver.
    `),
  },
  {
    name: 'AURORA TAXI',
    aliases: ['오로라택시'],
    countries: ['KR', 'JP'],
    label: 'Orbit Thirteen',
    debut: '2024-01-15',
    look: 'girls',
    members: 'Seolha Noeulin Mintari Ravina Ionna',
    albums: albums(`
      Meter Running       | mini       | 2024-01-15 | midnight | Vacant ver., Hired ver.
      Night Fare          | mini       | 2024-09-09 | violet   | Front Seat ver., Back Seat ver.
      Polar Route         | full       | 2025-06-16 | frost    | Green ver., Violet ver., White ver.
      Keep the Change     | mini       | 2026-07-13 | candy    | Coin ver., Note ver.
      Airport, Please     | full       | 21         | dusk     | Departures ver., Arrivals ver.
    `),
  },
  {
    name: 'RADIO FERN',
    label: 'Moss Garden Records',
    debut: '2023-10-04',
    look: 'boys',
    members: 'Iru Pulip Hoyeo Daramin',
    albums: albums(`
      Greenhouse Tapes    | mini       | 2023-10-04 | forest   | Side A ver., Side B ver.
      Photosynthesis      | mini       | 2024-08-19 | meadow   | Light ver., Dark ver.
      Hello, Chlorophyll  | full       | 2025-11-03 | mint     | Leaf ver., Spore ver., Pot ver.
    `),
  },
  {
    name: 'SNOWGLOBE',
    aliases: ['스노우글로브'],
    label: 'Northbound Company',
    debut: '2020-12-01',
    look: 'girls',
    members: 'Nunsong Hwia Selbi Yunari Mochae Jieul',
    albums: albums(`
      Shake Gently        | mini       | 2020-12-01 | frost    | Glass ver., Glitter ver.
      Indoor Weather      | full       | 2021-12-06 | lilac    | Sofa ver., Stove ver.
      Melt                | mini       | 2023-02-13 | sky      | Drip ver., Puddle ver.
      Little Town, Big Sky | full       | 2024-12-09 | midnight | Church ver., Bakery ver., Station ver.
      Do Not Refreeze     | single     | 2025-08-11 | lagoon   | Photobook ver.
    `),
  },
  {
    name: 'ONE MORE PIXEL',
    aliases: ['OMP'],
    label: 'Orbit Thirteen',
    debut: '2022-11-21',
    look: 'boys',
    members: 'Dotae Rugeon Bitno Kaelu Jeomin',
    albums: albums(`
      Insert Coin         | mini       | 2022-11-21 | neon     | P1 ver., P2 ver.
      Save Point          | mini       | 2023-07-17 | violet   | Slot 1 ver., Slot 2 ver., Slot 3 ver.
      Low Battery Love    | full       | 2024-05-20 | candy    | 20% ver., 5% ver.
      Boss Level          | mini       | 2025-03-24 | ember    | Hard ver., Harder ver.
      New Game Plus       | full       | 2026-04-06 | neon     | Sword ver., Shield ver., Potion ver.
    `),
  },
  {
    name: 'Halo Orchard',
    label: 'Honeycomb Sound',
    debut: '2025-03-03',
    look: 'girls',
    members: 'Baesoon Aengdu Jaduri Maesil',
    albums: albums(`
      Windfall            | mini       | 2025-03-03 | meadow   | Basket ver., Ladder ver.
      Late Bloomers       | mini       | 2025-10-13 | rose     | Bud ver., Petal ver.
      Cider               | full       | 2026-11-09 | rust     | Dry ver., Sweet ver., Sparkling ver.
    `),
  },
  {
    name: 'MIDNIGHT BAKERY',
    aliases: ['심야빵집'],
    label: 'Paper Lantern Entertainment',
    debut: '2021-08-16',
    look: 'boys',
    members: 'Borim Ppangto Gyerano Uyuni Hodu',
    albums: albums(`
      Proof               | mini       | 2021-08-16 | sand     | Flour ver., Yeast ver.
      Golden Crust        | mini       | 2022-06-27 | tangerine | Loaf ver., Roll ver.
      Open Till Four      | full       | 2023-10-23 | midnight | Oven ver., Counter ver., Window ver.
      Day-Old             | single     | 2024-08-05 | paper    | Photobook ver.
      Rise                | full       | 2026-01-19 | sunrise  | Warm ver., Cool ver.
    `),
  },
  {
    name: 'SODA POP UNIT',
    label: 'Honeycomb Sound',
    debut: '2024-08-26',
    look: 'girls',
    partOf: 'MARBLE SODA',
    members: 'Nari Chacha',
    albums: albums(`
      Two Straws          | mini       | 2024-08-26 | candy    | Hers ver., Hers Too ver.
      Refill              | single     | 2026-03-16 | soda     | Photobook ver.
    `),
  },
  {
    name: 'Iden',
    label: 'Orbit Thirteen',
    debut: '2024-06-10',
    look: 'boys',
    partOf: 'NOVALUNE',
    members: 'Iden',
    albums: albums(`
      Apartment on Io     | mini       | 2024-06-10 | dusk     | Lease ver., Keys ver.
      Voicemail           | mini       | 2025-11-24 | rose     | Saved ver., Deleted ver.
    `),
  },
  {
    name: 'Yeoul',
    aliases: ['여울'],
    label: 'Moss Garden Records',
    debut: '2025-01-20',
    look: 'girls',
    partOf: 'Foxlight',
    members: 'Yeoul',
    albums: albums(`
      River Names         | full       | 2025-01-20 | lagoon   | Source ver., Mouth ver.
    `),
  },
];

/** Shops and events that hand out cards of their own. */
export const benefits = [
  'Moonlit Records pre-order',
  'Cassette Cat pre-order',
  'Blue Door Music pre-order',
  'Sparrow Shop pre-order',
  'Lucky draw, Cassette Cat',
  'Lucky draw, Moonlit Records',
  'Fan sign, Lantern Hall',
  'Release showcase',
  'Pop-up store, Mapo',
  'Music show recording',
];
