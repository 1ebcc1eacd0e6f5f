import { kudosPaths } from '@core/clients/kudos.paths';
import { namedIn, type Praise, readerAmong, readPraise } from '@core/clients/praise';
import type { HubThread } from '@core/records/hub';
import type { Kudos } from '@core/records/kudos';
import type { Person } from '@core/records/people';
import { knowTypes as types } from '@core/records/type-codes';
import { Failure } from '@core/server/failure';
import { isSame } from '@core/values/likeness';
import type { CardTables, KnowRow } from '@ui/cards/card-rows';
import { sourceAuthor } from '@ui/cards/shared.rules';
import { referenceOf } from '@ui/cards/thread.rules';

interface Mission {
  missionId?: number;
  missionName?: string;
}

const missionOf = referenceOf<Mission>;

/** Inside a share the thread may say it, and the record does. */
function giverOf(thread: HubThread, kudos?: Kudos): Person {
  const author = sourceAuthor(thread);
  return author.displayName ? author : { ...author, ...kudos?.postedBy };
}

const praise: KnowRow<Praise> = {
  codes: [types.KUDOS_INFO],
  shared: [types.KUDOS_INFO_SHARE],
  load: ({ id }, { read }) => readPraise(read, id),
  head: (thread, tools, _, kudos) => {
    const { text, isForOthers } = tools;
    const isOwn = thread.type === types.KUDOS_INFO;
    const giver = isOwn ? thread.employee : giverOf(thread, kudos);
    const recipient = namedIn(kudos, tools.user.employeeId) ?? (isOwn ? thread.subEmployee : undefined);
    const isSelf = !isForOthers && isSame(recipient?.id ?? recipient?.employeeId, tools.user.employeeId);
    const name = recipient?.displayName;
    const others = name ? Math.max(0, (kudos?.count ?? 1) - 1) : 0;
    const key = isSelf ? 'kudosForYou' : name ? 'kudosForSomebody' : 'kudosBy';
    const message = text(key, { supervisor: giver?.displayName, name });
    return {
      message: others ? `${message} ${text(isSelf ? 'andTo' : 'alongWith')}` : message,
      person: giver,
      date: isOwn ? thread.createdOn : undefined,
      others,
    };
  },
  // A share carries the date of the praise.
  sharer: (head, { reference }) => ({ ...head, date: (reference?.['createdOn'] as number) ?? head.date }),
  body: () => import('./kudos-body').then(m => m.KudosBody),
  tile: (thread, { text }) => {
    const { missionId, missionName } = missionOf(thread);
    if (!missionId) return undefined;
    return { picture: 'assets/imgs/btn-imgs/Mission.svg', text: text('seeMission', { missionName }) };
  },
  open: thread => ({ page: 'MissionPage', params: { id: missionOf(thread).missionId, comingFrom: 'HubPage' } }),
  others: async (tools, kudos) => {
    const { content } = await tools.ask(kudosPaths.recipients, { kudosId: kudos?.id });
    return { empMap: content, currentEmpId: namedIn(kudos, tools.user.employeeId)?.id };
  },
  download: ({ id }, tools, kudos) => {
    // A picture to keep is for those who were praised.
    const reader = readerAmong(kudos, tools.user.employeeId);
    if (!reader) return undefined;
    return async () => {
      const { document } = await tools.ask(kudosPaths.picture, { threadId: id });
      if (!document) throw new Failure(404);
      const name = `${reader.displayName ?? tools.user.displayName}_${kudos?.badge?.description}.png`;
      return { name, type: 'image/png', data: document };
    };
  },
  share: { employee: 'own' },
  ids: ({ id }) => ({ title: `kudos_${id}`, commented: `kudosCommentTitle_${id}` }),
};

export const kudosCards: CardTables = { know: [praise], todo: [] };
