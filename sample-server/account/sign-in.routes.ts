import type { FastifyInstance } from 'fastify';
import type { FormField } from '../../src/app/core/records/form-field';
import { loginPaths as paths } from '../../src/app/features/account/login/login.paths';

const registrationForm: FormField[] = [
  { fieldName: 'UserName', fieldType: 'text', isMandatory: true, maxLength: 60, displayOrderId: 1 },
  { fieldName: 'mailId', fieldType: 'text', isMandatory: true, maxLength: 80, displayOrderId: 2 },
  { fieldName: 'membershipId', fieldType: 'text', isMandatory: true, maxLength: 12, displayOrderId: 3 },
  { fieldName: 'number', fieldType: 'phoneNumber', defaultValue: '+49', displayOrderId: 4 },
  {
    fieldName: 'department',
    fieldType: 'list',
    menu: ['Product', 'People', 'Sales', 'Operations'].map(name => ({ name, value: name })),
    displayOrderId: 5,
  },
  { fieldName: 'firstDay', fieldType: 'date', displayOrderId: 6 },
  { fieldName: 'aboutYourself', fieldType: 'textarea', maxLength: 200, displayOrderId: 7 },
  { fieldName: 'confirmPassword', fieldType: 'password', isMandatory: true, maxLength: 40, displayOrderId: 9 },
  { fieldName: 'enterPassword', fieldType: 'password', isMandatory: true, maxLength: 40, displayOrderId: 8 },
];

/** Every way in besides the plain password, and the ways of those who have none. */
export function signInRoutes(server: FastifyInstance) {
  const epms = (path: string) => `/epms${path}`;
  server.get(epms(paths.registrationForm), () => registrationForm);
}
