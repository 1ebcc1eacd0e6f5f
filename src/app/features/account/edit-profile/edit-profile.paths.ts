import type { FormField } from '@core/records/form-field';
import { path } from '@core/server/path';
import type { Registration } from '../sign-up/sign-up.rules';

export const profileFormPath = path<{ fields: FormField[] | null; data: Registration }>('/v1/mobileApp/profileForm');
export const saveProfilePath = path<unknown, { data: Registration }>(profileFormPath);
