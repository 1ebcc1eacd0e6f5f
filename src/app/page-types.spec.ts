import type { Navigator } from '@core/navigation/navigator';
import type { PlainPage, ResultOf, Target } from '@core/navigation/page-register';

/** The compiler is the judge here: nothing of this runs. */
describe('what pages take and answer', () => {
  it('is checked wherever a page is opened', () => {
    expectTypeOf((navigator: Navigator, tap: Event) => [
      navigator.push('Comments', { threadId: 1 }),
      navigator.push('LoginPage'),
      navigator.openModal('PostMenu', undefined, { sheet: true }),
      // @ts-expect-error no such page
      navigator.push('Coments'),
      // @ts-expect-error parameters are missing
      navigator.push('Comments'),
      // @ts-expect-error a parameter is misspelt
      navigator.push('Comments', { threadId: 1, missionID: 2 }),
      // @ts-expect-error the page takes none
      navigator.push('SignUpPage', { threadId: 1 }),
      // @ts-expect-error of the wrong type
      navigator.setRoot('TabsPage', { empId: '7' }),
      // @ts-expect-error a parameter is missing
      navigator.openModal('SharedListModalPage', {}),
      // @ts-expect-error those of another page
      navigator.openPopover('DeletePostPopover', { threadId: 1 }, tap),
    ]).toBeFunction();
  });

  it('is checked in tables', () => {
    expectTypeOf<{ page: 'Comments'; params: { threadId: number } }>().toExtend<Target>();
    expectTypeOf<{ page: 'Comments'; params: { id: number } }>().not.toExtend<Target>();
    expectTypeOf<{ page: 'Comments' }>().not.toExtend<Target>();
    expectTypeOf<'Comments'>().not.toExtend<PlainPage>();
  });

  it('gives an opener what the page closes with', () => {
    expectTypeOf<NonNullable<ResultOf<'LocationSelect'>>['lat']>().toEqualTypeOf<number>();
    expectTypeOf<ResultOf<'SharedListModalPage'>>().toEqualTypeOf<undefined>();
  });
});
