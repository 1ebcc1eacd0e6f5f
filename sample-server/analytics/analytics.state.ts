import dayjs from 'dayjs';
import type { SamplePerson } from '../shared/people';
import { found, Refusal, state, type World } from '../shared/world';
import { seededDashboards } from './dashboards.seed';
import { type Dashboard, place, type PlacedWidget } from './widgets';

export interface PublishedDashboard extends Dashboard {
  widgets: PlacedWidget[];
  /** When its designer last changed it. */
  metaDataVersion: number;
}

class Analytics {
  dashboards: PublishedDashboard[] = [];
  readonly log: unknown[] = [];

  constructor(private readonly world: World) {
    for (const dashboard of seededDashboards) this.publish(dashboard, Date.UTC(2025, 0, 6));
  }

  /** The figures are loaded every night. */
  get dataDay(): string {
    return dayjs(this.world.now()).subtract(1, 'day').format('YYYY-MM-DD');
  }

  /** Adds a dashboard, or takes the place of the one with its id. */
  publish(dashboard: Dashboard, metaDataVersion = this.world.now()) {
    const index = this.dashboards.findIndex(({ id }) => id === dashboard.id);
    const published = { ...dashboard, widgets: place(dashboard.widgets, dashboard.id), metaDataVersion };
    this.dashboards[index < 0 ? this.dashboards.length : index] = published;
    return published;
  }

  dashboardsOf(user: SamplePerson): PublishedDashboard[] {
    return this.dashboards.filter(({ isFor }) => isFor?.(user) ?? user.operations.includes('MY_TEAM'));
  }

  dashboard(user: SamplePerson, id: number): PublishedDashboard {
    const dashboard = found(this.dashboards.find(one => one.id === id));
    if (!this.dashboardsOf(user).includes(dashboard)) throw new Refusal(403, 'This dashboard is not shared with you');
    return dashboard;
  }

  widget(user: SamplePerson, id: number): PlacedWidget {
    const withLinked = (widget: PlacedWidget): PlacedWidget[] => [widget, ...(widget.linked ?? []).flatMap(withLinked)];
    const all = this.dashboards.flatMap(({ widgets }) => widgets).flatMap(withLinked);
    const widget = found(all.find(one => one.id === id));
    this.dashboard(user, widget.pageId);
    return widget;
  }
}

export const analytics = state(world => new Analytics(world));
