/*
 * Fills the sample world with colleagues' feedback, open questions and employees' verdicts on
 * their review talks. It goes through the same functions as the routes, at moments set back in
 * time, so cards and news arise as they would in use. The reviews must exist beforehand, because
 * they are looked up by the owner's name.
 */
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import { supervisorOf } from '../shared/rights';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { askColleagues, giveFeedback, questionsTo } from './kpi-feedback';
import { type Review, reviews } from './reviews.state';
import { sayHowItWas } from './steps';

const [ideas, handovers, launch] = ['Ideas tried with users', 'Handovers on the promised day', 'Launch the new onboarding'];

/** What colleagues and employees have said beside the reviews, and what they are still asked. */
export function seedOpinions(world: World) {
  // The newest review comes first, so index 0 is the round under way and the last one is the
  // oldest.
  const reviewsOf = (name: string) =>
    reviews(world)
      .of(world.who(name))
      .filter(({ plan }) => plan.settings.kpiFeedbackEnabled);

  function ask(review: Review, kpiNames: string[], names: string[], ago: number) {
    const { kpis, owner } = review.sheet;
    // A name that the sheet does not have is passed over silently.
    const about = kpis.filter(({ kpiName }) => kpiNames.includes(kpiName));
    const colleagues = names.map(name => world.who(name));
    world.earlier(ago, () => askColleagues(world, review, supervisorOf(world, owner)!, about, colleagues));
  }

  function hear(review: Review, name: string, said: Parameters<typeof giveFeedback>[2]) {
    ask(review, [handovers], [name], 4 * day);
    // Questions keep the order of asking, so the last one is that which was asked just above.
    const question = questionsTo(world, world.who(name)).at(-1)!;
    // The id spreads the answers over the day: 13 leaves 4, so that answer came one day and four
    // hours ago. At most it is one day and eight hours, well after the asking four days ago.
    world.earlier(day + (review.sheet.owner.id % 9) * hour, () => giveFeedback(world, question, said));
  }

  const document = files(world).keep({
    docName: 'Handovers.pdf',
    document: pdf(['Handovers', 'Eleven of twelve on the day.']),
  });
  const onTime = 'I could plan my weeks by these handovers. One was late, and I heard of it early.';
  hear(reviewsOf('Jonas Felber').at(-1)!, 'Priya Raman', { rating: 5, actual: '92', comments: onTime, document });
  hear(reviewsOf('Maren Oduya')[0], 'Rafael Costa', { rating: 4, comments: 'Sales always knew what was coming.' });
  hear(reviewsOf('Tomasz Wilk')[0], 'Aiko Morita', { rating: 4, comments: 'His findings came when we needed them.' });

  // These are asked and not answered, so the cards of the people named stay open.
  ask(reviewsOf('Tomasz Wilk')[0], [ideas, launch], ['Jonas Felber', 'Helena Brandt'], 2 * day);
  ask(reviewsOf('Lena Okafor')[0], [handovers], ['Jonas Felber'], 2 * day);
  ask(reviewsOf('Omar Khalil')[0], [handovers], ['Maren Oduya'], 2 * day);

  sayHowItWas(world, reviewsOf('Sanna Virtanen')[0], {
    satisfactionRating: 5,
    comment: 'Well prepared, and no surprises.',
  });
  sayHowItWas(world, reviewsOf('Grace Lindqvist')[0], {
    satisfactionRating: 3,
    comment: 'Fair on the figures, but we had twenty minutes for a whole year. My notes are attached.',
    document: files(world).keep({ docName: 'My notes.pdf', document: pdf(['My notes', 'What we did not get to.']) }),
  });
}
