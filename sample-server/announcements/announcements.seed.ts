/*
 * Publishes the specimen announcements to everybody in the world, each at its own time in the
 * past.
 */
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import { announcements } from '../../e2e/specimens/work.posts';
import { hour } from '../shared/time';
import type { World } from '../shared/world';
import { publish } from './announcements.state';

export function seedAnnouncements(world: World) {
  // Whatever is not named here gathers in marks and reaches publish as extra thread fields, which
  // override its defaults there.
  for (const { from, ago, title, text, pictures = [], files: names = [], videoURL, linkURL, ...marks } of announcements) {
    const imageURL = [
      ...pictures.map(name => `/epms/noAuth/hub/pictures/${name}.svg`),
      ...names.map(docName => files(world).keep({ docName, document: pdf([title, `Questions go to ${from}.`]) }).url),
    ];
    const post = { title, contentData: { text, imageURL, videoURL, linkURL } };
    // ago counts hours, so 48 puts a post two days back.
    world.earlier(ago * hour, () => publish(world, world.who(from), world.people, post, marks));
  }
}
