import type { Kudos } from '@core/records/kudos';
import { isSame } from '@core/values/likeness';

/** Who thanked whom, as the reader would say it. */
export function kudosHeader({ postedBy, sampleEmployee }: Kudos, reader: number | undefined) {
  const [supervisor, employee] = [postedBy?.displayName, sampleEmployee?.displayName];
  if (isSame(postedBy?.id, reader)) return { key: 'youSentMissionKudos', values: { employee } };
  if (isSame(sampleEmployee?.id, reader)) return { key: 'employeeSentMissionKudosToYou', values: { employee: supervisor } };
  return { key: 'employeeSentMissionKudos', values: { supervisor, employee } };
}
