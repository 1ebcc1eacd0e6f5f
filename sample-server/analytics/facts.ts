/*
 * Makes up the order table that the queries read. factsUpTo walks the days, factsOf draws the
 * orders of each from a generator seeded with the date, and the weighted lists decide how often an
 * office, team or product turns up. Only the last table built is kept in memory, since any other
 * can be made again from its day.
 */
import dayjs from 'dayjs';

export interface Office {
  name: string;
  country: string;
  /** Of the country, as maps know it. */
  code: string;
  region: string;
  lat: number;
  lng: number;
}

/** One order of Harbour & Vale, with the hiring and the support work that were booked beside it. */
export interface Fact {
  order: string;
  /** YYYY-MM-DD */
  day: string;
  office: Office;
  team: string;
  product: string;
  customer: string;
  channel: string;
  stage: string;
  revenue: number;
  plannedRevenue: number;
  cost: number;
  leads: number;
  applicants: number;
  hires: number;
  leavers: number;
  tickets: number;
  solved: number;
  hoursToAnswer: number;
  /** From 1 to 5. */
  rating: number;
}

type Weighted<T> = [value: T, weight: number][];

const office = (name: string, country: string, code: string, region: string, lat: number, lng: number): Office => ({
  name,
  country,
  code,
  region,
  lat,
  lng,
});

const offices: Weighted<Office> = [
  [office('Oslo', 'Norway', 'no', 'North', 59.91, 10.75), 12],
  [office('Bergen', 'Norway', 'no', 'North', 60.39, 5.32), 5],
  [office('Stockholm', 'Sweden', 'se', 'North', 59.33, 18.07), 9],
  [office('Hamburg', 'Germany', 'de', 'Central', 53.55, 9.99), 13],
  [office('Munich', 'Germany', 'de', 'Central', 48.14, 11.58), 9],
  [office('Warsaw', 'Poland', 'pl', 'Central', 52.23, 21.01), 7],
  [office('London', 'United Kingdom', 'gb', 'West', 51.51, -0.13), 11],
  [office('Paris', 'France', 'fr', 'West', 48.86, 2.35), 8],
  [office('Lyon', 'France', 'fr', 'West', 45.76, 4.84), 4],
  [office('Madrid', 'Spain', 'es', 'South', 40.42, -3.7), 7],
  [office('Valencia', 'Spain', 'es', 'South', 39.47, -0.38), 3],
  [office('Milan', 'Italy', 'it', 'South', 45.46, 9.19), 6],
];

const weighted = (weights: Record<string, number>): Weighted<string> => Object.entries(weights);
const teams = weighted({ Sales: 7, Product: 5, Operations: 4, People: 2 });
const products = weighted({ Planner: 9, Tracker: 7, Insights: 5, Connect: 3, Training: 2 });
const channels = weighted({ Direct: 5, Partners: 3, Online: 2 });
export const stages = weighted({ Contacted: 16, Qualified: 11, Proposal: 7, Negotiation: 4, Signed: 3 });

const names = 'Alder Birch Cedar Dune Elm Fjord Granite Heather Iris Juniper Kestrel Larch'.split(' ');
const trades = 'Freight Foods Energy Health Marine Media Retail Rail Steel Travel'.split(' ');
/**
 * The weights run from 2 to 6: index 1 gives 2 + 7 % 5 = 4.
 */
const customers: Weighted<string> = names
  .flatMap(name => trades.map(trade => `${name} ${trade}`))
  .map((name, index) => [name, 2 + ((index * 7) % 5)]);

/** Some regions keep ahead of their plan, some fall behind it. */
const ambition: Record<string, number> = { North: 0.92, Central: 0.98, West: 1.08, South: 1.24 };
const ordersADay = 8;

/** Numbers from 0 to 1 that are the same for a seed, every time. */
function sequence(seed: number) {
  return () => {
    // The seed lives in the closure and moves on with each call; | 0 keeps it within 32 bits.
    seed = (seed + 0x6d2b79f5) | 0;
    let mixed = Math.imul(seed ^ (seed >>> 15), 1 | seed);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // >>> 0 makes the number unsigned, so the quotient can be 0 but never 1. upTo and pick rely on
    // that.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

function factsOf(date: dayjs.Dayjs): Fact[] {
  // Every draw below comes from this one stream, so adding, dropping or moving one changes the
  // later values of each day.
  const random = sequence(Number(date.format('YYYYMMDD')));
  const upTo = (most: number) => Math.floor(random() * (most + 1));
  const pick = <T>(choices: Weighted<T>): T => {
    let rest = random() * choices.reduce((sum, [, weight]) => sum + weight, 0);
    // The teams weigh 18 in all. A draw of 0.5 starts rest at 9, Sales takes it to 2 and Product
    // to -3, so Product is picked. As rest starts below the sum, some choice takes it under 0.
    return choices.find(([, weight]) => (rest -= weight) < 0)![0];
  };
  // January 2025 is 12 months on and gives 1.096; days before 2024 stay at 1.
  const growth = 1 + Math.max(0, date.diff('2024-01-01', 'month')) * 0.008;
  // Two waves a year: 1.16 in June and December, 0.84 in March and September.
  const season = 1 + 0.16 * Math.cos(((date.month() - 11) / 6) * Math.PI * 2);

  // The plan follows growth but not season: at a growth of 1 it is 1100 in the North and 1490 in
  // the South, while revenue averages about 1200 before the season. A higher ambition also leaves
  // more tickets open, slows the answers and lowers the rating, which comes out as 3, 4 or 5.
  // Math.min keeps solved at 0 when there are no tickets.
  return Array.from({ length: ordersADay }, (_, index) => {
    const place = pick(offices);
    const revenue = Math.round((40 + upTo(160)) * growth * season) * 10;
    const tickets = upTo(6);
    return {
      order: `HV-${date.format('YYMMDD')}${index + 1}`,
      day: date.format('YYYY-MM-DD'),
      office: place,
      team: pick(teams),
      product: pick(products),
      customer: pick(customers),
      channel: pick(channels),
      stage: pick(stages),
      revenue,
      plannedRevenue: Math.round(120 * growth * ambition[place.region]) * 10,
      cost: Math.round(revenue * (0.45 + random() * 0.3)),
      leads: 1 + upTo(5),
      applicants: upTo(1),
      hires: Number(random() < 0.03),
      leavers: Number(random() < 0.017),
      tickets,
      solved: tickets - (random() < 0.2 * ambition[place.region] ** 3 ? Math.min(tickets, 1) : 0),
      hoursToAnswer: Math.round((1 + random() * 5) * ambition[place.region] * 10) / 10,
      rating: Math.min(5, 3 + upTo(random() < 1 / ambition[place.region] - 0.3 ? 4 : 2)),
    };
  });
}

let latest: { day: string; facts: Fact[] } | undefined;

/** The table up to a day, from the start of the second year before. A day's rows never change. */
export function factsUpTo(day: string): Fact[] {
  // Another day replaces the table. Callers share this array, so they have to copy a fact before
  // changing it.
  if (latest?.day !== day) {
    const first = dayjs(day).subtract(2, 'year').startOf('year');
    // The + 1 takes in the day itself: up to 2026-03-10 there are 800 days from 2024-01-01.
    const days = Array.from({ length: dayjs(day).diff(first, 'day') + 1 }, (_, index) => first.add(index, 'day'));
    latest = { day, facts: days.flatMap(factsOf) };
  }
  return latest.facts;
}
