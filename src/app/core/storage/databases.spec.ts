import type { CapacitorSQLitePlugin } from '@capacitor-community/sqlite';
import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import { NativeSqlite } from '../../../test/native-sqlite';
import type { SqlDatabase } from './database';
import { PhoneDatabase } from './phone-database';
import { createTables, runAll } from './tables';

const phone = vi.hoisted(() => ({ deleteFile: vi.fn(), readFile: vi.fn() }));
vi.mock('@capacitor/filesystem', () => ({ Filesystem: phone }));

async function onPhone(platform: 'android' | 'ios') {
  const native = await NativeSqlite.on(platform);
  phone.deleteFile.mockImplementation(async ({ path }) => native.deleteFile(path));
  phone.readFile.mockImplementation(async ({ path }) => ({ data: native.readFile(path) }));
  const start = () => new PhoneDatabase(native as unknown as CapacitorSQLitePlugin);
  return { native, start };
}

const databases: Record<string, () => Promise<{ database: SqlDatabase; file: () => Uint8Array }>> = {
  browser: async () => {
    const sqlite = await sqlite3InitModule();
    const db = new sqlite.oo1.DB(':memory:');
    createTables(db);
    const run: SqlDatabase['run'] = async (...statements) => runAll(db, statements);
    const database: SqlDatabase = { open: async () => 'all', run, startOver: async () => undefined };
    return { database, file: () => sqlite.capi.sqlite3_js_db_export(db) };
  },
  android: async () => {
    const { native, start } = await onPhone('android');
    return { database: start(), file: () => native.read('app') };
  },
  ios: async () => {
    const { native, start } = await onPhone('ios');
    return { database: start(), file: () => native.read('app') };
  },
};

describe.each(Object.entries(databases))('the database in: %s', (_, start) => {
  it('gives back what was bound, and the rows of the last statement', async () => {
    const { database } = await start();
    expect(await database.open()).toBe('all');
    const row = { clientName: "o'neil; DROP TABLE login\n?", userId: 7 };
    const insert = 'INSERT INTO clients (clientName, userId) VALUES (?, ?)';
    expect(await database.run([insert, [row.clientName, row.userId]])).toEqual([]);
    expect(await database.run([insert, ['Ø', null]], ['SELECT * FROM clients ORDER BY rowid'])).toEqual([
      row,
      { clientName: 'Ø', userId: null },
    ]);
    expect(await database.run(['SELECT userId FROM clients WHERE userId = ?', [7]])).toEqual([{ userId: 7 }]);
    expect(await database.run(['SELECT * FROM clients WHERE userId = 8'])).toEqual([]);
  });

  it('does all of several statements or none', async () => {
    const { database } = await start();
    const insert = "INSERT INTO dashboardData VALUES (1, 'first')";
    await expect(database.run([insert], [insert])).rejects.toThrow();
    expect(await database.run(['SELECT * FROM dashboardData'])).toEqual([]);
  });

  it('leaves no trace of a deleted row in the file', async () => {
    const { database, file } = await start();
    const text = () => new TextDecoder().decode(file());
    await database.run(['INSERT INTO dataCache (key, jsonData) VALUES (?, ?)', ['/me', 'jonas@harbour.example '.repeat(500)]]);
    expect(text()).toContain('jonas@');
    await database.run(['DELETE FROM dataCache']);
    expect(text().includes('jonas@')).toBe(false);
  });
});

describe.each(['android', 'ios'] as const)('the database of a phone: %s', platform => {
  const saved = "INSERT INTO clients VALUES ('Harbour', 1)";
  const names: [string] = ['SELECT clientName FROM clients'];

  it('keeps its rows, also when the system loads the page anew', async () => {
    const { start } = await onPhone(platform);
    await start().run([saved]);
    const anew = start();
    expect([await anew.open(), await anew.run(names)]).toEqual(['all', [{ clientName: 'Harbour' }]]);
  });

  it('waits for a file that is locked for a moment, and leaves one alone that stays so', async () => {
    const { native, start } = await onPhone(platform);
    await start().run([saved]);
    native.locked = 2;
    expect(await start().run(names)).toHaveLength(1);
    native.locked = Infinity;
    await expect(start().open()).rejects.toThrow();
    native.locked = 0;
    expect(await start().run(names)).toHaveLength(1);
  });

  it('starts over on a full phone, and when it could not be opened', async () => {
    const { native, start } = await onPhone(platform);
    const database = start();
    await database.run([saved]);
    native.disk = 'full';
    await expect(database.run([saved])).rejects.toThrow();
    await database.startOver();
    expect(await database.run([saved], names)).toHaveLength(1);
    native.locked = Infinity;
    const unopened = start();
    await expect(unopened.run(names)).rejects.toThrow();
    native.locked = 0;
    await unopened.startOver();
    expect(await unopened.run(names)).toEqual([]);
  });

  it.each<[string, (file: Uint8Array) => Uint8Array]>([
    ['is no database', () => new Uint8Array(8192).fill(7)],
    ['has a page of something else', file => file.fill(7, 4096, 8192)],
    ['was replaced by a new one', () => new Uint8Array()],
  ])('starts anew, and says so, when the file %s', async (_, damage) => {
    const { native, start } = await onPhone(platform);
    await start().run([saved]);
    await native.write('app', damage(native.read('app')));
    const anew = start();
    expect([await anew.open(), await anew.run(names)]).toEqual(['fresh', []]);
    await anew.run([saved]);
    expect(await start().run(names)).toHaveLength(1);
  });
});
