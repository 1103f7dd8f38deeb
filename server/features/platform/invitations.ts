import { feature, type Player, record, today } from "#server/feature";

declare global {
  interface Deeds {
    /** A new player came by this one's invitation. Whoever invited him may be away. */
    playerInvited: object;
    /** Somebody whom he has invited has risen by so many levels, to this one. */
    guestRose: { level: number };
  }
}

/** Somebody who came by an invitation. */
interface Guest {
  id: number;
  /** The day on which he came. */
  day: number;
  level: number;
}

const kept = record("invitations", () => ({
  /** The player is new, and his client hasn't said yet who invited him. */
  isNew: false,
  inviter: 0,
  guests: [] as Guest[],
}));

/** How many players came by the invitations of a player, who may be away. */
export function invitationsOf(player: Player): { total: number; today: number } {
  const { guests } = kept.seenOf(player);
  return { total: guests.length, today: guests.filter(({ day }) => day === today()).length };
}

/** How many guests have reached a level. */
export const guestsAt = (player: Player, level: number): number =>
  kept.seenOf(player).guests.filter(guest => guest.level >= level).length;

export const inviterOf = (player: Player): Player | undefined => player.world.player(kept.seenOf(player).inviter);

/** Who has brought whom into the game. */
export const invitations = feature({
  begin(player) {
    kept.of(player).isNew = true;
  },
  shows: player => ({ newuser30count: guestsAt(player, 30), newuser60count: guestsAt(player, 60) }),
  hears(player, deed) {
    if (deed.name !== "levelUp") return;
    const inviter = inviterOf(player);
    const guest = inviter && kept.of(inviter).guests.find(({ id }) => id === player.id);
    if (!guest) return;
    guest.level = deed.level;
    inviter.did("guestRose", deed.count, { level: deed.level });
  },
  // it comes from the page's address, as does whether he is new: only a new role has an inviter, and only once
  "2.114"(player, { masterid }) {
    const own = kept.of(player);
    if (!own.isNew || !player.world.hasPlatform) return;
    own.isNew = false;
    const inviter = player.world.player(masterid);
    // whoever invites was there first, so his id is lower
    if (!inviter || inviter.id > player.id || inviter.role.account === player.role.account) return;
    own.inviter = inviter.id;
    kept.of(inviter).guests.push({ id: player.id, day: today(), level: player.level });
    inviter.did("playerInvited");
  },
});
