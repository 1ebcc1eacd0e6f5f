import { inject, Injectable } from '@angular/core';
import { DBAccess } from '../storage/db-access';
import type { Statement } from '../storage/tables';

interface StoredAnswer<T = unknown> {
  url: string;
  jsonData: T;
  lastUpdated: Date;
}

interface StoredDashboard {
  id: number;
  sectionCount: number;
  [key: string]: unknown;
}

/** What has not been asked for in this time is not kept for the next. */
const shelfLife = 60 * 24 * 60 * 60 * 1000;

/** Offline cache: the server's answers, kept so that pages can show them before or without the network. */
@Injectable({ providedIn: 'root' })
export class OfflineStore {
  private readonly dbAccess = inject(DBAccess);
  private isTidy = false;

  /** A row that cannot be read counts as none: the next answer replaces it. */
  async getOfflineData<T>(url: string, payload: object = {}): Promise<StoredAnswer<T> | undefined> {
    try {
      const [row] = await this.dbAccess.getRecords<{ jsonData: string; lastUpdated: number }>(
        'SELECT * FROM dataCache WHERE key = ? AND payload = ?',
        [url, JSON.stringify(payload)],
      );
      return row && { url, jsonData: JSON.parse(row.jsonData), lastUpdated: new Date(row.lastUpdated) };
    } catch (error) {
      console.error('Error in get records!', url, error);
      return undefined;
    }
  }

  saveOfflineData(url: string, payload: object, answer: unknown): Promise<void> {
    return this.dbAccess.storeAnswer(...this.expired(), [
      'INSERT OR REPLACE INTO dataCache (key, payload, jsonData, lastUpdated) VALUES (?, ?, ?, ?)',
      [url, JSON.stringify(payload), JSON.stringify(answer), Date.now()],
    ]);
  }

  /** Goes once in each run of the app, with its first answer. Every search, thread and person has a row of its own. */
  private expired(): Statement[] {
    if (this.isTidy) return [];
    this.isTidy = true;
    return [['DELETE FROM dataCache WHERE lastUpdated < ?', [Date.now() - shelfLife]]];
  }

  /** What the server no longer gives to this user. */
  forget(url: string): Promise<void> {
    return this.dbAccess.storeAnswer(['DELETE FROM dataCache WHERE key = ?', [url]]);
  }

  async getOfflineDashboardList(): Promise<StoredDashboard[]> {
    const rows = await this.dbAccess.getRecords<{ metadata: string; sectionCount: number }>(
      `SELECT d.metadata, count(s.id) AS sectionCount
        FROM dashboardData d LEFT JOIN sectionData s ON s.dashboardId = d.id GROUP BY d.id`,
    );
    return rows.map(({ metadata, sectionCount }) => ({ ...JSON.parse(metadata), sectionCount }));
  }

  async getOfflineDashboardData(id: number): Promise<unknown[]> {
    try {
      const rows = await this.dbAccess.getRecords<{ content: string }>(
        'SELECT content FROM sectionData WHERE dashboardId = ? ORDER BY rowid',
        [id],
      );
      return rows.map(row => JSON.parse(row.content));
    } catch (error) {
      console.error('Error in get sections!', error);
      return [];
    }
  }

  /** A dashboard with those of its sections that have arrived. Of the others only the listed ones stay. */
  saveOfflineDashboardData(dashboard: { id: number }, sections: { id: number }[], listed: number[]): Promise<void> {
    const { id } = dashboard;
    return this.dbAccess.storeAnswer(
      ['INSERT OR REPLACE INTO dashboardData (id, metadata) VALUES (?, ?)', [id, JSON.stringify(dashboard)]],
      [
        'DELETE FROM sectionData WHERE dashboardId = ? AND id NOT IN (SELECT value FROM json_each(?))',
        [id, JSON.stringify(listed)],
      ],
      ...sections.map((section): Statement => [
        'INSERT OR REPLACE INTO sectionData (id, dashboardId, content) VALUES (?, ?, ?)',
        [section.id, id, JSON.stringify(section)],
      ]),
    );
  }

  deleteDashboards(id: number): Promise<void> {
    return this.dbAccess.storeAnswer(
      ['DELETE FROM dashboardData WHERE id = ?', [id]],
      ['DELETE FROM sectionData WHERE dashboardId = ?', [id]],
    );
  }
}
