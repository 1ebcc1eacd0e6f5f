import { PlainPipe } from '@core/display/plain-pipe';
import { IonContent, IonIcon } from '@core/ionic';
import { ColonPipe, TextPipe, VariantTextPipe } from '@core/texts/texts';
import { ListEnd } from '../lists/list-end';
import { ListState } from '../lists/list-state';
import { CloseButton } from './close-button';
import { PageFooter } from './page-footer';
import { PageHeader } from './page-header';

/** What nearly every page shows: `imports: [pageParts]`. */
export const pageParts = [
  CloseButton,
  IonContent,
  IonIcon,
  ListEnd,
  ListState,
  PageFooter,
  PageHeader,
  ColonPipe,
  PlainPipe,
  TextPipe,
  VariantTextPipe,
] as const;

// The compiler looks for each of them here.
export {
  CloseButton,
  ColonPipe,
  IonContent,
  IonIcon,
  ListEnd,
  ListState,
  PageFooter,
  PageHeader,
  PlainPipe,
  TextPipe,
  VariantTextPipe,
};
