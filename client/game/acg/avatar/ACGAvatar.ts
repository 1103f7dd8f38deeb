/*
 * Carries out what the rest of the game tells the avatar bundle, by looking up a name in a table
 * and running its arm on the avatar proxy. Notices come in through execute, direct commands
 * through handleLogicCommand, and both end in carryOut. The proxy is made when the game-play
 * classes are reported as loaded; whatever arrives before that is dropped, not queued. Arms made
 * with byRole first find the creature by its temporary id, while the others hand the body to the
 * proxy or one of its parts.
 */
import type { AvatarProxy } from "#client/gamePlay/proxys/avatarImpl/AvatarProxy";
import type { WorldState } from "#client/gamePlay/proxys/avatarImpl/role/MapStates";
import type { GuildInfo } from "#client/gamePlay/proxys/avatarImpl/role/OverHeadInfo";
import type { RoleBase } from "#client/gamePlay/proxys/avatarImpl/role/RoleBase";
import type { Attack, Chant } from "#client/gamePlay/proxys/avatarImpl/role/RoleSkills";
import type { Move } from "#client/gamePlay/proxys/avatarImpl/role/RoleWalk";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass } from "#client/vudra/tools/classes";
import { create } from "#engine/create";
import { ACGAvatarNotice as Names } from "./ACGAvatarNotice";

/**
 * Execute handles this name apart from the table, since the arms there need the proxy that it
 * brings into being.
 */
const GAME_PLAY_LOADED = "gamePlayLoaded";

type ProxyClass = new (leader: ACGAvatar) => AvatarProxy;

/** What is done with each notice or command. Every sender knows the body that belongs to its name. */
type Arms = { [name: string]: (avatars: AvatarProxy, body: never, kind?: string) => void };

/** Something that one creature of the map does. The body holds its temporary id under the key; it may have gone. */
function byRole<Key extends string, Body>(key: Key, run: (role: RoleBase, body: Body) => void) {
  // The key differs between messages, so each arm names its own. With "id", a body { id: 7, alpha:
  // 0.5 } leads to getRole(7), and the arm then runs on that role; when no role is found the
  // message is dropped silently.
  return (avatars: AvatarProxy, body: Body & Record<Key, number>): void => {
    const role = avatars.getRole(body[key]);
    if (role) run(role, body);
  };
}

/**
 * The keys of this table are also what the leader subscribes to, so a new arm here is listened for
 * without any other change.
 */
const notices: Arms = {
  [Names.LAYER_INITIALIZE]: (avatars, layer) => avatars.layerInit(layer),
  [Names.PASSIVE_SKILL_NOTICE]: byRole("tmpid", (role, { statusid }: { statusid: number }) =>
    role.words.passiveSkillNotice(statusid),
  ),
};

/**
 * These names are not subscribed to: they arrive through handleLogicCommand, and the same name
 * sent as a notice would not reach this table.
 */
const commands: Arms = {
  // coming and going
  [Names.AVATAR_CREATE_MASTER]: (avatars, data) => avatars.createMaster(data),
  // Anything but "mapEffect", a missing kind included, counts as a creature; removal must be given
  // the same kind as creation, or it looks in the wrong place.
  [Names.AVATAR_CREATE_MUDULE]: (avatars, data, kind) =>
    kind === "mapEffect" ? avatars.things.createMapEffect(data) : avatars.createRole(data),
  [Names.AVATAR_REMOVE_MUDULE]: (avatars, body, kind) =>
    kind === "mapEffect" ? avatars.things.removeMapEffect(body) : avatars.removeModule(body),
  [Names.AVATAR_MOVEALL_CRETS]: avatars => avatars.clearScene(),
  [Names.AVATAR_CHANGE_MASTER_TEMP_ID]: (avatars, body) => avatars.changeMasterTmpId(body),
  [Names.AVATAR_DROP_ITEM]: (avatars, body) => avatars.addDropItem(body),

  // moving
  [Names.AVATAR_MOVE_MUDULE]: byRole("id", (role, move: Move) => role.walk.moduleMove(move)),
  [Names.AVATAR_CHANGE_MOVE_SPEED]: byRole("dwTmpId", (role, { dwCircle }: { dwCircle: number }) =>
    role.walk.changeMoveSpeed(dwCircle),
  ),
  [Names.SKILL_SPACE_MOVE]: (avatars, body) => avatars.skillSpaceMove(body),

  // fighting
  [Names.AVATAR_SELECT_PLAYER]: (avatars, body) => avatars.acceptSelectTarget(body),
  [Names.AVATAR_ATTACK_CRET]: byRole("attackerID", (role, attack: Attack) => role.skills.attackHandle(attack)),
  [Names.AVATAR_CHANT]: byRole("dwChanter", (role, chant: Chant) => role.skills.chant(chant)),
  [Names.AVATAR_PLAYER_SKILL]: (avatars, moment) => avatars.skillShow.playerSkill(moment),
  [Names.AVATAR_ROLE_BEATEN]: (avatars, hit) => avatars.hits.roleBeaten(hit),
  [Names.AVATAR_CRETHP_CHANGE]: (avatars, change) => avatars.hits.roleHpChange(change),
  [Names.AVATAR_PLAY_DEAD]: (avatars, body) => avatars.roleDead(body),
  [Names.AVATAR_ROLE_RELIVE]: byRole("dwTmpId", role => role.relive()),

  // looks
  [Names.AVATAR_CHANGER_ALPHA]: byRole("id", (role, { alpha }: { alpha: number }) => {
    role.alpha = alpha;
  }),
  [Names.AVATAR_CHANGETYPE_MUDULE]: byRole("id", (role, slot: { type: number; model: string | number }) =>
    role.changeModel(slot),
  ),
  [Names.AVATAR_ROLE_DYEING]: byRole("dwTmpId", (role, { dwDyeType }: { dwDyeType: number }) =>
    role.dyeRole(dwDyeType),
  ),
  [Names.AVATAR_ACCEPT_STATE_BUFF]: byRole("dwTmpId", (role, { states }: { states: readonly WorldState[] }) =>
    role.states.addStateBuff(states),
  ),
  [Names.AVATAR_REMOVE_STATE_BUFF]: byRole("dwTmpId", (role, { dwStatusId }: { dwStatusId: number }) =>
    role.states.removeStateBuff(dwStatusId),
  ),
  [Names.AVATAR_SET_GUILD_INFO]: byRole("dwTmpId", (role, guild: GuildInfo) => role.overHead?.changeGuildInfo(guild)),
  [Names.AVATAR_REFRESH_NAME_COLOR]: byRole("dwTmpId", role => role.overHead?.updateNameColor()),
};

/** Leads the avatar bundle. The creatures themselves are the proxy's, which comes with the game-play classes. */
export class ACGAvatar extends Leader {
  private static _instance?: ACGAvatar;

  /**
   * Null until the game-play classes are there, so users from outside have to check it.
   */
  avatarProxy: AvatarProxy | null = null;

  constructor(context: BundleContextAbstract, level = 0) {
    super(context, level);
    ACGAvatar._instance = this;
  }

  static getInstance(): ACGAvatar | undefined {
    return ACGAvatar._instance;
  }

  override getLeaderNoticeList(): readonly string[] {
    // Without the first name the proxy would never be made, and every other message would be
    // dropped.
    return [GAME_PLAY_LOADED, ...Object.keys(notices)];
  }

  override execute(notice: TotemNotice): void {
    if (notice.getName() === GAME_PLAY_LOADED) this.makeProxy();
    else this.carryOut(notices, notice.getName(), notice.getBody());
  }

  private makeProxy(): void {
    // Found by its registered name, which follows from its path, because the imports above take
    // just its type and so don't pull the class into the code of the start. Moving or renaming
    // that file means changing this string, which the compiler doesn't check.
    const AvatarProxy = findClass("gamePlay.proxys.avatarImpl.AvatarProxy") as unknown as ProxyClass;
    this.avatarProxy = create(AvatarProxy, this);
  }

  /** Commands of the map, the logic bundle, stories and screens. Some are for others: those do nothing here. */
  handleLogicCommand(name: string, body?: unknown, kind?: string): void {
    this.carryOut(commands, name, body, kind);
  }

  private carryOut(arms: Arms, name: string, body: unknown, kind?: string): void {
    // A name without an arm is passed over quietly, so a misspelt command shows no error.
    if (this.avatarProxy) arms[name]?.(this.avatarProxy, body as never, kind);
  }
}
