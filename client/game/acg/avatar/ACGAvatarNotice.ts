/** Notices and commands that the avatar bundle takes from the others. */
export class ACGAvatarNotice {
  /**
   * The leader subscribes to this and the next one as notices; their bodies are a layer and a
   * passive skill's status.
   */
  static readonly LAYER_INITIALIZE = "layerInitialize";
  static readonly PASSIVE_SKILL_NOTICE = "2.57x";

  // commands
  static readonly AVATAR_CREATE_MASTER = "createMaster";
  /**
   * The spelling is part of the value too, and names are matched by their exact text, so a sender
   * that writes the string itself must spell it the same way.
   */
  static readonly AVATAR_CREATE_MUDULE = "createMudule";
  static readonly AVATAR_REMOVE_MUDULE = "removeMudule";
  /**
   * The value speaks of a player, yet the body goes to roleDead without a check of what kind of
   * creature it is.
   */
  static readonly AVATAR_PLAY_DEAD = "playerDead";
  /**
   * The creature's temporary id is expected under "id" here, as for the change of alpha and of
   * model.
   */
  static readonly AVATAR_MOVE_MUDULE = "moveMudule";
  /**
   * The body names its creature under "attackerID", not "id" or "dwTmpId"; under another key no
   * role would be found.
   */
  static readonly AVATAR_ATTACK_CRET = "attackCret";
  static readonly AVATAR_CHANGER_ALPHA = "changeAlpha";
  static readonly AVATAR_PLAYER_SKILL = "avatarPlayerSkill";
  static readonly AVATAR_ROLE_BEATEN = "avatarRoleBeaten";
  static readonly AVATAR_ROLE_RELIVE = "avatarRoleRelive";
  /**
   * Leads to the hit display, unlike AVATAR_HP_CHANGE below, which has no arm.
   */
  static readonly AVATAR_CRETHP_CHANGE = "avatarCretHpChange";
  static readonly AVATAR_CHANGETYPE_MUDULE = "changeTypeMudule";
  static readonly AVATAR_CHANGE_MASTER_TEMP_ID = "avatarChangeMasterTempId";
  static readonly AVATAR_SELECT_PLAYER = "avatarSelectPlayer";
  static readonly AVATAR_ACCEPT_STATE_BUFF = "avatarAcceptStateBuff";
  static readonly AVATAR_REMOVE_STATE_BUFF = "avatarRemoveStateBuff";
  static readonly AVATAR_REFRESH_NAME_COLOR = "refreshNameColor";
  static readonly AVATAR_SET_GUILD_INFO = "avatarSetGuildInfo";
  /**
   * Empties the scene through clearScene; nothing is moved, and a body is ignored.
   */
  static readonly AVATAR_MOVEALL_CRETS = "avatarMoveAllCrets";
  /**
   * Needs "dwTmpId" for the creature and "dwCircle", which is handed on to its walk.
   */
  static readonly AVATAR_CHANGE_MOVE_SPEED = "avatarChangeMoveSpeed";
  static readonly AVATAR_ROLE_DYEING = "avatarRoleDyeing";
  static readonly AVATAR_DROP_ITEM = "avatarDropItem";
  /**
   * The one who chants stands under "dwChanter".
   */
  static readonly AVATAR_CHANT = "avatarChant";
  static readonly SKILL_SPACE_MOVE = "skillSpaceMove";

  // told, but nothing that is drawn depends on it
  static readonly AVATAR_NAME_CHANGE = "avatarNameChange";
  /**
   * From the name change above to the end, no name has an arm in ACGAvatar, so as commands they do
   * nothing there.
   */
  static readonly AVATAR_HP_CHANGE = "avatarHpChange";
  static readonly AVATAR_MP_CHANGE = "avatarMpChange";
  static readonly AVATAR_CRETMP_CHANGE = "avatarCretMpChange";
  static readonly AVATAR_MAP_CHANGE = "avatarMapChange";
  static readonly AVATAR_PLAYER_LEVUP = "avatarPlayerLevUp";
  /**
   * The value shares no word with the constant, so a search for one won't find uses of the other.
   */
  static readonly AVATAR_TEAM_PANEL_FRESH = "grpMemChange";
  static readonly AVATAR_CHANGE_TEAM_LEADER = "avatarChangeTeamLeader";
  static readonly AVATAR_SET_PET_MASTER = "avatarSetPetMaster";
  static readonly AVATAR_CHANGE_MINING = "avatarChangeMining";
  static readonly AVATAR_VIP_CHANGE = "avatarVipChange";
  static readonly AVATAR_GUILD_WAR_FORCE_CHANGE = "avatarGuildWarForceChange";
  static readonly AVATAR_SPRITE_CHANGE = "avatarSpriteChange";
  static readonly BEATEN_AND_ATTACK_SHOW = "showFightStateByBeatenAndAttack";
  static readonly BROTHER_TITLE_CHANGE = "brotherTitleChange";
  static readonly AVATAR_TAO_CHANGE = "avatarTaoChange";
  static readonly AVATAR_SHIELD_CHANGE = "avatarShieldChange";
  static readonly AVATAR_CHANGE_PLAYER_TITLE = "avatarChangePlayerTitle";
  static readonly AVATAR_PEERAGE_CHANGE = "avatarPeerageChange";
  static readonly AVATAR_CHILD_CHANGE = "avatarChildChange";
  static readonly AVATAR_SHOUHOUSHENFU_OPEN = "avatarShouHouShenFuOpen";
  static readonly AVATAR_TASK_CLUING = "cpp_0x0909";
  static readonly AVATAR_MASTER_VIP_MSG = "cpp_0x020b";
  static readonly DRINK_DRUG_WORD = "cpp_0x0738";
  static readonly FAMILY_STATUS = "cpp_0x0693";
  static readonly BOSS_OWNER_CHANGE = "cpp_0x02a2";
}
