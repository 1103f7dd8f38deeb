/*
 * Opens the SQLite file of the world and brings its schema up to date before anybody gets the
 * connection. The file is locked and checked first; then old tables receive the columns that they
 * lack, and last the script creates what doesn't exist yet. An error on this path closes the
 * connection and becomes one sentence that names the file and says what is wrong. The connection
 * that comes back has its `prepare` replaced, so that callers with the same SQL text share one
 * compiled statement.
 */
import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import Database from "better-sqlite3";

export type { Database } from "better-sqlite3";

/**
 * The script runs at each start, so a statement in it must do no harm when its work is done
 * already. CREATE TABLE IF NOT EXISTS leaves an existing table as it is: a column added here
 * reaches older files only through `newColumns`. The row for `sqlite_sequence` has to follow the
 * first AUTOINCREMENT table, with which SQLite creates that table; with 1 in it, the first role
 * gets id 2. The unique index on `secret` still admits many accounts without one, because SQLite
 * takes NULLs for different.
 */
const tables = `
  CREATE TABLE IF NOT EXISTS accounts (
    openid TEXT PRIMARY KEY,
    name TEXT NOT NULL UNIQUE,
    secret BLOB,   -- hash of what a guest's browser keeps; none once there is a password
    password TEXT
  ) WITHOUT ROWID;
  CREATE UNIQUE INDEX IF NOT EXISTS guestsBySecret ON accounts (secret);
  CREATE TABLE IF NOT EXISTS tickets (
    hash BLOB PRIMARY KEY,
    openid TEXT NOT NULL REFERENCES accounts
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS ticketsOfAccount ON tickets (openid);
  CREATE TABLE IF NOT EXISTS roles (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    account TEXT NOT NULL,
    name TEXT NOT NULL UNIQUE,
    sex INTEGER NOT NULL,
    created INTEGER NOT NULL,
    seen INTEGER NOT NULL
  );
  CREATE INDEX IF NOT EXISTS rolesOfAccount ON roles (account);
  -- nobody is number 1: messages name with it who lends the heroes of taverns
  INSERT INTO sqlite_sequence (name, seq)
    SELECT 'roles', 1 WHERE NOT EXISTS (SELECT * FROM sqlite_sequence WHERE name = 'roles');
  -- what the features keep, as JSON; the owner is a role, or 0 for the world
  CREATE TABLE IF NOT EXISTS records (
    owner INTEGER NOT NULL,
    name TEXT NOT NULL,
    value TEXT NOT NULL,
    PRIMARY KEY (owner, name)
  ) WITHOUT ROWID;
  -- what players want to buy for money; paid is the time at which that happened
  CREATE TABLE IF NOT EXISTS orders (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    role INTEGER NOT NULL,
    goods INTEGER NOT NULL,
    extra TEXT NOT NULL,
    placed INTEGER NOT NULL,
    paid INTEGER
  );
  CREATE INDEX IF NOT EXISTS openOrders ON orders (role, goods) WHERE paid IS NULL;
  -- the newest fights of each player, and those that somebody holds, as deflated JSON
  CREATE TABLE IF NOT EXISTS fights (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    role INTEGER NOT NULL DEFAULT 0,
    time INTEGER NOT NULL,
    record BLOB NOT NULL,
    held INTEGER NOT NULL DEFAULT 0
  );
  CREATE INDEX IF NOT EXISTS fightsOfRole ON fights (role, held, id);
  -- those fights that lists of replays show, and what viewers have done with them; the briefing is JSON
  CREATE TABLE IF NOT EXISTS briefings (
    fight INTEGER PRIMARY KEY,
    kind INTEGER NOT NULL,
    briefing TEXT NOT NULL,
    replays INTEGER NOT NULL DEFAULT 0,
    shares INTEGER NOT NULL DEFAULT 0,
    likes INTEGER NOT NULL DEFAULT 0
  );
  CREATE INDEX IF NOT EXISTS briefingsOfKind ON briefings (kind, fight);
  -- what players have reached in rankings; the detail is JSON
  CREATE TABLE IF NOT EXISTS ranks (
    kind INTEGER NOT NULL,
    role INTEGER NOT NULL,
    value INTEGER NOT NULL,
    since INTEGER NOT NULL,
    detail TEXT,
    PRIMARY KEY (kind, role)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS ranksByValue ON ranks (kind, value DESC, since);
  -- who has reached a milestone of a ranking, and when
  CREATE TABLE IF NOT EXISTS milestones (
    milestone INTEGER NOT NULL,
    role INTEGER NOT NULL,
    time INTEGER NOT NULL,
    PRIMARY KEY (milestone, role)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS milestonesByTime ON milestones (milestone, time, role);
  -- friendships; the lower role stands first
  CREATE TABLE IF NOT EXISTS friends (
    one INTEGER NOT NULL,
    other INTEGER NOT NULL,
    PRIMARY KEY (one, other)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS friendsOfOther ON friends (other);
  -- what players write about families of heroes, their votes on that (1 up, -1 down), and whom they like
  CREATE TABLE IF NOT EXISTS comments (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    family INTEGER NOT NULL,
    role INTEGER NOT NULL,
    text TEXT NOT NULL,
    time INTEGER NOT NULL
  );
  CREATE INDEX IF NOT EXISTS commentsOfFamily ON comments (family);
  CREATE INDEX IF NOT EXISTS commentsOfRole ON comments (role, time);
  CREATE TABLE IF NOT EXISTS commentVotes (
    comment INTEGER NOT NULL,
    role INTEGER NOT NULL,
    vote INTEGER NOT NULL,
    PRIMARY KEY (comment, role)
  ) WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS heroLikes (
    family INTEGER NOT NULL,
    role INTEGER NOT NULL,
    PRIMARY KEY (family, role)
  ) WITHOUT ROWID;
  -- who belongs to a guild and who wants to; a guild itself is a record
  CREATE TABLE IF NOT EXISTS members (
    role INTEGER PRIMARY KEY,
    guild INTEGER NOT NULL,
    rank INTEGER NOT NULL,
    joined INTEGER NOT NULL,
    contribution INTEGER NOT NULL DEFAULT 0
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS membersOfGuild ON members (guild);
  CREATE TABLE IF NOT EXISTS applicants (
    role INTEGER NOT NULL,
    guild INTEGER NOT NULL,
    time INTEGER NOT NULL,
    PRIMARY KEY (role, guild)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS applicantsOfGuild ON applicants (guild, time);
  -- what happens at a second of its own
  CREATE TABLE IF NOT EXISTS appointments (
    owner INTEGER NOT NULL,
    name TEXT NOT NULL,
    data TEXT NOT NULL,
    time INTEGER NOT NULL,
    PRIMARY KEY (owner, name, data)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS appointmentsByTime ON appointments (time);
`;

/** Columns that older files lack. */
const newColumns = [
  ["fights", "role", "INTEGER NOT NULL DEFAULT 0"],
  ["fights", "held", "INTEGER NOT NULL DEFAULT 0"],
];

/**
 * Compares the columns that a table has with those in `newColumns` and adds the missing ones. Rows
 * that exist already get the default; SQLite refuses to add a NOT NULL column without one.
 */
function renew(database: Database.Database): void {
  for (const [table, column, type] of newColumns) {
    const known = database.pragma(`table_info(${table})`) as { name: string }[];
    if (known.length && !known.some(({ name }) => name === column))
      database.exec(`ALTER TABLE ${table} ADD COLUMN ${column} ${type}`);
  }
}

/**
 * In WAL mode SQLite keeps files beside the database whose names add -wal and -shm to its own. A
 * log left over from the damaged file doesn't belong to the copy, which is why it has to go first.
 */
const damaged = "is damaged; put back a copy, after taking away the files beside it whose names begin like its own";

/** What whoever starts the world can do about an error. */
const advice: Readonly<Record<string, string>> = {
  SQLITE_BUSY: "is in use by another local world; stop that one, or set DATA to another file",
  SQLITE_CORRUPT: damaged,
  SQLITE_NOTADB: damaged,
};

/** Opens the file in which the world lives. Only one process at a time may have it. */
export function openDatabase(file: string): Database.Database {
  // Declared outside the `try` so that the `catch` can close it. It is still undefined there when
  // making the folder or opening the file has failed.
  let database: Database.Database | undefined;
  try {
    // ":memory:" is SQLite's name for a database without a file, which needs no folder. With
    // `recursive`, a folder that exists already is no error.
    if (file !== ":memory:") mkdirSync(dirname(file), { recursive: true });
    // Waits at most half a second for a lock that somebody else holds, then fails with
    // SQLITE_BUSY.
    database = new Database(file, { timeout: 500 });
    // Locks are now kept until the connection closes instead of being given back after each
    // transaction, so a second process runs into SQLITE_BUSY. Set before WAL is first used, this
    // also spares SQLite the shared memory file.
    database.pragma("locking_mode = EXCLUSIVE");
    database.pragma("journal_mode = WAL");
    // what is committed survives a killed process; only a power cut may take the last moments
    database.pragma("synchronous = NORMAL");
    // a copy that was made while players were there may look whole at first
    const state = database.pragma("quick_check(1)", { simple: true }) as string;
    // The check stops at the first problem and returns its description. Thrown with this code, it
    // takes the same way through `advice` as corruption that SQLite reports itself.
    if (state !== "ok") throw new Database.SqliteError(state, "SQLITE_CORRUPT");
    // Has to come before the script: the index `fightsOfRole` names `role` and `held`, and
    // creating it would fail on an older table without them.
    renew(database);
    database.exec(tables);
  } catch (error) {
    database?.close();
    // Errors of the file system carry codes too, such as EACCES. A code without advice, or none at
    // all, leads to the general sentence with the original message.
    const { code = "", message } = error as Error & { code?: string };
    throw new Error(`${file} ${advice[code] ?? `can't be opened: ${message}`}`);
  }
  return rememberStatements(database);
}

/** Every statement is compiled once. */
function rememberStatements(database: Database.Database): Database.Database {
  // Nothing is ever removed from here, so SQL texts should be fixed and take their values as
  // parameters; a text with values written into it would add an entry for each value.
  const known = new Map<string, Database.Statement>();
  // Taken before the replacement below, which would otherwise call itself, and bound because the
  // method needs its database as `this`.
  const prepare = database.prepare.bind(database);
  // Callers with the same text hold the same object. A mode such as `pluck()` that one of them
  // sets stays set for the others, and a statement can't be run again while somebody still
  // iterates over it.
  database.prepare = ((sql: string) => {
    let statement = known.get(sql);
    if (!statement) known.set(sql, (statement = prepare(sql)));
    return statement;
  }) as typeof prepare;
  return database;
}
