import { ErrorHandler, provideBrowserGlobalErrorListeners, provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { mdTransitionAnimation } from '@ionic/core/components';
import { App } from './app';
import { LastErrorHandler } from './core/messages/last-error-handler';
import { provideIonic } from './core/navigation/provide-ionic';
import { PAGES } from './core/navigation/page-register';
import type { SqlDatabase } from './core/storage/database';
import { SQL_DATABASE } from './core/storage/database-token';
import { pages } from './pages';
import { CARDS } from './ui/cards/card-rows';

export const start = (database: SqlDatabase) =>
  bootstrapApplication(App, {
    providers: [
      provideZonelessChangeDetection(),
      provideBrowserGlobalErrorListeners(),
      provideIonic({
        animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
        mode: 'ios',
        useSetInputAPI: true,
        swipeBackEnabled: false,
        hardwareBackButton: true,
        navAnimation: mdTransitionAnimation,
      }),
      { provide: ErrorHandler, useClass: LastErrorHandler },
      { provide: SQL_DATABASE, useValue: database },
      { provide: PAGES, useValue: pages },
      { provide: CARDS, useValue: () => import('./cards').then(m => m.cards) },
    ],
  });
