import { type Praise, readerAmong } from '@core/clients/praise';
import { isSame } from '@core/values/likeness';

/** Who thanked whom, as the reader would say it. */
export function kudosHeader(kudos: Praise, reader: number | undefined) {
  const { postedBy, sampleEmployee } = kudos;
  const [supervisor, employee] = [postedBy?.displayName, sampleEmployee?.displayName];
  if (isSame(postedBy?.id, reader)) return { key: 'youSentMissionKudos', values: { employee } };
  if (readerAmong(kudos, reader)) return { key: 'employeeSentMissionKudosToYou', values: { employee: supervisor } };
  return { key: 'employeeSentMissionKudos', values: { supervisor, employee } };
}
