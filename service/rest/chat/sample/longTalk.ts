/*
 * Generates a long conversation between two collectors for the sample data. It walks from the
 * evening furthest back to the latest, picks a question and its reply for each exchange, and
 * flattens the pairs into one list. The times come steadily closer to the present, so the result
 * is oldest first, as `addConversation` needs it.
 */
import { picksFor } from '../../../art/picks';
import type { SampleMessage } from './addConversation';

const EVENINGS = 200;
const EXCHANGES_PER_EVENING = 5;
const HOURS_BETWEEN_EVENINGS = 60;

const opening = [
  'Hi! Is that binder in your picture all Peach Compass?',
  'Every page. Do not ask about the second one.',
];

/**
 * Each entry is a question and its reply, sent by different people. Entries repeat, since all 999
 * exchanges after the opening are picked from this list.
 */
const exchanges = [
  ['Mail day!', 'Show me, show me'],
  ['Guess who I pulled. Again.', 'The fourth copy is a sign, you know'],
  ['Matte or glossy sleeves?', 'Matte for the binder, glossy for the ones that live in my phone case'],
  ['I sorted everything by colour last night', 'And today?'],
  ['The new teaser photos 😭', 'My wallet left the room'],
  ['Do you know anyone with a spare autumn card?', 'Tofu had one last week, be quick'],
  ['Customs has had my parcel for nine days', 'They are admiring it'],
  ['ok', 'ok!'],
  [
    'I went to the cup sleeve event, queued for two hours in the rain, and the person in front of me got the last lucky draw. Then she turned round and asked if I wanted to swap.',
    'That is the nicest thing I have heard all month',
  ],
  ['Nine pockets or four?', 'Nine. Four is for people with self-control'],
  ['One more page and the set is complete', 'You said that three pages ago'],
  ['Listening party tonight?', 'I will bring the snacks and the strong opinions'],
  ['Shopping list:\nsleeves\ntoploaders\nmore sleeves', 'You forgot dinner'],
  ['My cat sat on the open binder', 'Good taste. Which page?'],
  ['Found a card I forgot I had', 'Best kind of mail day'],
  ['Are you getting all three versions?', 'I am getting one. Three times.'],
];

/** Two thousand messages over sixteen months, of one line and of several. */
export function planLongTalk(oneId: string, otherId: string): SampleMessage[] {
  const picks = picksFor('long talk');
  return Array.from({ length: EVENINGS * EXCHANGES_PER_EVENING }, (_, index) => {
    const eveningsAgo = EVENINGS - 1 - Math.floor(index / EXCHANGES_PER_EVENING);
    // Exchange 0 starts 4 + 199 * 60 = 11944 hours ago and the last, 999, starts 4 - 0.4 = 3.6
    // hours ago. Exchanges are a tenth of an hour apart, six minutes, and a reply follows after a
    // thirtieth, two minutes, so it comes before the next question.
    const start = 4 + eveningsAgo * HOURS_BETWEEN_EVENINGS - (index % EXCHANGES_PER_EVENING) / 10;
    // `oneId` asks the opening question; after that either side may ask.
    const [asker, answerer] = index === 0 || picks.chance(0.5) ? [oneId, otherId] : [otherId, oneId];
    return (index === 0 ? opening : picks.one(exchanges)).map((content, turn) => ({
      senderId: turn === 0 ? asker : answerer,
      hoursAgo: start - turn / 30,
      content,
    }));
  }).flat();
}
