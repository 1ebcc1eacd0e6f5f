import type { CountedPage } from '../lists/page';
import type { FormField } from '../records/form-field';
import type { Group } from '../records/groups';
import type { LanguageList } from '../records/menu';
import type { Person } from '../records/people';
import { path, type Something } from '../server/path';

export const commonPaths = {
  languages: path<LanguageList>('/v1/mobileApp/languages'),
  language: path<unknown, { locale: string }>('/v1/mobileApp/language'),
  userGroups: path<CountedPage<Group> | null, { userGrpName: string; page: number; pageSize: number }>(
    '/v1/mobileApp/userGroups',
  ),
  mySubordinates: path<{ content: Person[]; last: boolean }>('/v1/mobileApp/mySubordinates'),
  coachInTemplate: path<{ fields: FormField[] }>('/v1/mobileApp/template/coachIn'),
  callLogTemplate: path<{ fieldData: FormField[] }>('/v1/mobileApp/template/callLog'),
  meetingLogTemplate: path<{ fieldData: FormField[] }>('/v1/mobileApp/template/meetingLog'),
  linkPreview: path<{ data: string }>('/v1/mobileApp/linkPreview'),
  interested: path<Something>('/v1/mobileApp/interested', 'answer'),
} as const;
