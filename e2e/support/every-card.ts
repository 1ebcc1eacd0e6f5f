import { test as base } from '../app';
import { seedEveryCard } from '../specimens/every-card';

/** For journeys through the hub itself: a card of every type, whatever the features put into the sample company. */
export const test = base.extend({
  app: async ({ app }, use) => {
    app.server.startOver([seedEveryCard]);
    await use(app);
  },
});
