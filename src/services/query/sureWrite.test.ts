import { createSureWrite, type UnansweredWrite } from './sureWrite';

/** Random numbers that are the same in every run. */
function numbersOf(seed: number) {
  let state = seed;
  return (below: number) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0;
    return Math.floor((state / 2 ** 32) * below);
  };
}

const noAnswer = () => ({ message: 'Mất mạng' });
const refusal = () => ({ status: 409, message: 'Đơn vừa thay đổi' });

/**
 * Plays one form on a bad network: requests arrive, get lost, arrive late or are refused, and answers get lost, too.
 * Resolves to whether a press was reported as a success.
 */
async function playForm(seed: number, replaces: boolean) {
  const random = numbersOf(seed);
  let held: string[] = [];
  let late: string[] = [];
  const take = (...sent: string[]) => void (held = replaces ? [...held, ...sent].slice(-1) : [...held, ...sent]);
  const arriveLate = () => {
    const arrived = late.length > 0;
    take(...late);
    late = [];
    return arrived;
  };

  const steps = {
    send: async (wish: string) => {
      // It must be stored before it is sent: Android may close the app before the answer arrives.
      expect(unanswered.map(({ request }) => request)).toContain(wish);
      // A late request that arrives first makes the service refuse this one, as when the amount due has changed.
      const isOvertaken = (late.includes(wish) || random(2) === 0) && arriveLate();
      if (isOvertaken || random(8) === 0) throw refusal();
      const fault = ['none', 'none', 'lost answer', 'lost request', 'late request'][random(5)];
      if (fault === 'late request') late.push(wish);
      else if (fault !== 'lost request') take(wish);
      if (fault !== 'none') throw noAnswer();
      return { data: {} };
    },
    lookUp: async (wish: string) => {
      if (random(4) === 0) throw noAnswer();
      return held.find((each) => each === wish);
    },
  };
  let unanswered: readonly UnansweredWrite<string, undefined>[] = [];
  const openForm = () =>
    createSureWrite<string, unknown, string>({ get: () => unanswered, set: (now) => void (unanswered = now) });
  let write = openForm();
  const person = { hasLeft: () => false, wantsItAgain: async () => true };

  const log: string[] = [];
  const known: string[] = [];
  for (let press = 0, wish = '3 chai'; press < 12; press++) {
    if (random(3) === 0) wish = `${random(5)} chai`;
    // The person has just read that this one is stored, and doesn't send it again.
    if (known.includes(wish)) continue;
    if (random(2)) arriveLate();
    // The person closes the form and opens it again.
    if (random(3) === 0) write = openForm();
    const outcome = (await write(steps, wish, person))!;
    log.push(`${wish}: ${outcome.kind} ${outcome.request}, held: ${held}`);
    const isTold = outcome.kind === 'done' || outcome.kind === 'found';
    if (outcome.kind !== 'unknown') expect([log, isTold]).toEqual([log, held.includes(wish)]);
    expect([log, held.length]).toEqual([log, new Set(held).size]);
    if (isTold) return true;
    if (outcome.kind === 'earlierInstead') known.splice(0, replaces ? 1 : 0, outcome.request);
  }
  return false;
}

test.each([
  ['keeps every record', false],
  ['keeps only the newest record', true],
])(
  'on a bad network, success is reported exactly for what is stored, and nothing is stored twice (the service %s)',
  async (_, replaces) => {
    let successes = 0;
    for (let seed = 1; seed <= 1000; seed++) if (await playForm(seed, replaces)) successes++;
    expect(successes).toBeGreaterThan(950);
  },
);

/** Plays guests who pay equal shares on a bad network. Their waiter sends some payments again and gives others up. */
async function playShares(seed: number) {
  const random = numbersOf(seed);
  const held: number[] = [];
  const late: (() => unknown)[] = [];
  const arriveLate = () => late.splice(0).forEach((arrive) => arrive());
  const count = (all: readonly number[], share: number) => all.filter((each) => each === share).length;

  type Payment = { guest: number; share: number };
  const inDoubt = new Set<number>();
  /** How many payments the waiter had seen when pressing. If there are more by now, another amount is due. */
  let shown = 0;
  const steps = {
    prepare: async () => {
      if (random(4) === 0) arriveLate();
      if (held.length !== shown) throw new Error('Something else is due by now');
      return undefined;
    },
    known: () => [...held],
    addUp: (known: number[], { share }: Payment) => [...known, share],
    send: async ({ guest, share }: Payment) => {
      const before = shown;
      const take = () => held.length === before && held.push(share);
      if (random(4) === 0) arriveLate();
      const fault = ['none', 'lost answer', 'lost request', 'late request'][random(4)];
      if (fault === 'late request') late.push(take);
      else if (fault !== 'lost request' && !take()) throw refusal();
      if (fault === 'none') return { data: {} };
      inDoubt.add(guest);
      throw noAnswer();
    },
    lookUp: async ({ share }: Payment, known: number[]) => {
      if (random(3) === 0) throw noAnswer();
      return count(held, share) > count(known, share) || undefined;
    },
  };
  let unanswered: readonly UnansweredWrite<Payment, number[]>[] = [];
  const write = createSureWrite<Payment, unknown, true, number[]>({
    get: () => unanswered,
    set: (now) => void (unanswered = now),
  });
  const person = { hasLeft: () => false, wantsItAgain: async () => true };
  const told: Payment[] = [];
  for (let guest = 0; guest < 6; guest++) {
    const payment = { guest, share: 100 + random(2) };
    for (let press = random(4); press >= 0; press--) {
      if (random(3) === 0) arriveLate();
      shown = held.length;
      const { kind, request } = (await write(steps, payment, person))!;
      if (kind === 'done' || kind === 'found' || kind === 'earlierInstead') told.push(request);
      if (kind === 'done' || kind === 'found') break;
    }
  }
  arriveLate();
  const remembered = [...told, ...unanswered.map(({ request }) => request)];
  expect(remembered.map(({ guest }) => guest)).toEqual(expect.arrayContaining([...inDoubt]));
  for (const share of [100, 101]) {
    const open = unanswered.filter(({ request }) => request.share === share);
    const found = open[0] ? count(held, share) - count(open[0].known, share) : 0;
    expect([seed, told.filter((each) => each.share === share).length + found]).toEqual([seed, count(held, share)]);
    expect(open.length).toBeGreaterThanOrEqual(found);
  }
}

test('on a bad network, each of many equal payments is reported once or can still be found', async () => {
  for (let seed = 1; seed <= 1000; seed++) await playShares(seed);
});
