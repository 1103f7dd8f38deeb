import { empbZhuwangzhengbaRetCode as all } from "#messages/codes";

/** What the requests of the contest come to. */
export const codes = {
  DONE: all.pbZhuwangzhengbaRet_EC_NONE,
  NO_FUNCTION: all.pbZhuwangzhengbaRet_EC_FUNC,
  NO_SEASON: all.pbZhuwangzhengbaRet_EC_ACTIVE,
  OPPONENT_WAITS: all.pbZhuwangzhengbaRet_EC_FIGHTING,
  WRONG_HERO: all.pbZhuwangzhengbaRet_EC_ERR_HERO,
  EMPTY_TEAM: all.pbZhuwangzhengbaRet_EC_EMPTY_GROUP,
  WRONG_COUNT: all.pbZhuwangzhengbaRet_EC_GROUP_NUM,
  NO_REWARD: all.pbZhuwangzhengbaRet_EC_ERR_INDEX,
  CLAIMED: all.pbZhuwangzhengbaRet_EC_PRIZE_GOT,
  NOT_REACHED: all.pbZhuwangzhengbaRet_EC_PRIZE_VAL,
  NO_CHALLENGE: all.pbZhuwangzhengbaRet_EC_DAILY_LIMIT,
  WRONG_SKILL: all.pbZhuwangzhengbaRet_EC_ERR_SKILL,
  EMPTY_PLACE: all.pbZhuwangzhengbaRet_EC_POS_EMPTY,
  WRONG_RELIC: all.pbZhuwangzhengbaRet_EC_GW,
  WRONG_ARRAY: all.pbZhuwangzhengbaRet_EC_ZF,
  WRONG_PLACE: all.pbZhuwangzhengbaRet_EC_ERR_POS,
  REPEATED: all.pbZhuwangzhengbaRet_EC_ERR_REPEAT,
  NO_INGOTS: all.pbZhuwangzhengbaRet_EC_YB,
  LINE_UP_SAVED: all.pbZhuwangzhengbaRet_EC_FORMATION_SUCC,
  SKILLS_SAVED: all.pbZhuwangzhengbaRet_EC_SKILL_SUCC,
  SOLD_OUT: all.pbZhuwangzhengbaRet_EC_BUY,
  NOT_NEEDED: all.pbZhuwangzhengbaRet_EC_NBUY,
  PAGES_SAVED: all.pbZhuwangzhengbaRet_EC_DEFAULT_SUCC,
} as const;
