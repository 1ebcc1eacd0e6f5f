import { type ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Failure } from '../server/failure';
import { ReusableUtils, Told } from './reusable-utils';

/** Hears of everything that nobody caught. What the user has been told is no news. */
@Injectable()
export class LastErrorHandler implements ErrorHandler {
  private readonly injector = inject(Injector);

  handleError(error: unknown): void {
    const cause = (error as { rejection?: unknown } | undefined)?.rejection ?? error;
    if (cause instanceof Told) return;
    if (cause instanceof Failure) this.injector.get(ReusableUtils).showHttpError(cause);
    else console.error(cause);
  }
}
