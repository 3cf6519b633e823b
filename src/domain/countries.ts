const codes = (list: string): readonly string[] => list.split(/\s+/);

/**
 * Where trading is offered, by the world region (its UN M49 code) within which collectors are matched.
 * Cards travel by post, so every country or territory with permanent residents takes part.
 */
const TRADING_COUNTRY_CODES_BY_REGION = {
  // Asia
  '142': codes(`AE AF AM AZ BD BH BN BT CN CY GE HK ID IL IN IQ IR JO JP KG KH KP KR KW KZ LA LB LK MM MN MO MV MY
    NP OM PH PK PS QA SA SG SY TH TJ TL TM TR TW UZ VN YE`),
  // Europe
  '150': codes(`AD AL AT AX BA BE BG BY CH CZ DE DK EE ES FI FO FR GB GG GI GR HR HU IE IM IS IT JE LI LT LU LV MC
    MD ME MK MT NL NO PL PT RO RS RU SE SI SJ SK SM UA VA`),
  // Africa
  '002': codes(`AO BF BI BJ BW CD CF CG CI CM CV DJ DZ EG EH ER ET GA GH GM GN GQ GW KE KM LR LS LY MA MG ML MR MU
    MW MZ NA NE NG RE RW SC SD SH SL SN SO SS ST SZ TD TG TN TZ UG YT ZA ZM ZW`),
  // Americas
  '019': codes(`AG AI AR AW BB BL BM BO BQ BR BS BZ CA CL CO CR CU CW DM DO EC FK GD GF GL GP GT GY HN HT JM KN KY
    LC MF MQ MS MX NI PA PE PM PR PY SR SV SX TC TT US UY VC VE VG VI`),
  // Oceania
  '009': codes('AS AU CC CK CX FJ FM GU KI MH MP NC NF NR NU NZ PF PG PN PW SB TK TO TV VU WF WS'),
} as const;

type TradingRegion = keyof typeof TRADING_COUNTRY_CODES_BY_REGION;

const regionByCountry = new Map<string, TradingRegion>(
  (Object.keys(TRADING_COUNTRY_CODES_BY_REGION) as TradingRegion[]).flatMap((region) =>
    TRADING_COUNTRY_CODES_BY_REGION[region].map((code) => [code, region] as const),
  ),
);

export const TRADING_COUNTRY_CODES: readonly string[] = [...regionByCountry.keys()];

const WITHOUT_RESIDENTS = codes('AQ BV GS HM IO TF UM');

/** Every officially assigned ISO 3166-1 alpha-2 code, under itself. */
export const Country: Readonly<Record<string, string>> = Object.fromEntries(
  [...TRADING_COUNTRY_CODES, ...WITHOUT_RESIDENTS].map((code) => [code, code]),
);

const officialCodes = new Set(Object.keys(Country));

/** The form in which codes are stored and compared: upper case. */
export function normalizeIsoCountryCode(code: string): string {
  return code.toUpperCase();
}

/** Expects a normalized code, as do the functions below. */
export function isIsoCountryCode(code: string): boolean {
  return officialCodes.has(code);
}

export function isTradingCountryCode(code: string): boolean {
  return regionByCountry.has(code);
}

/** The region that "my world region" means to a collector there, if trading is offered in that country. */
export function getTradingMatchingRegion(code: string): TradingRegion | undefined {
  return regionByCountry.get(code);
}
