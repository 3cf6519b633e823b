type Entry = { leaveDate?: string | null; member: { birthDate?: string | null } };

/**
 * The default order of an artist's members: current before former ones, then the oldest first and those without a
 * birthday last. Equal entries keep their order.
 */
export function compareArtistMembers(a: Entry, b: Entry): number {
  return Number(Boolean(a.leaveDate)) - Number(Boolean(b.leaveDate)) || compareBirthDates(a.member, b.member);
}

function compareBirthDates({ birthDate: a }: Entry['member'], { birthDate: b }: Entry['member']): number {
  return a && b ? Date.parse(a) - Date.parse(b) : Number(!a) - Number(!b);
}
