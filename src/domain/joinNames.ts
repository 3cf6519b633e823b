export const joinNames = (records: readonly { name: string }[] = []): string =>
  records.map(({ name }) => name).join(', ');
