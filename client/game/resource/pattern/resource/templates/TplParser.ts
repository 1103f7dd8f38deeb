/*
 * Unpacks table packs into the store that TplTable reads from, and ties table names to row
 * classes. Rows aren't made here but on first reading, by the class registered at that time.
 */
import { readPack } from "#client/game/resource/format/pack";
import { ByteArray } from "#client/simAPI/ByteArray";
import { EffectConfigTpl } from "./EffectConfigTpl";
import { EffectParticleTpl } from "./EffectParticleTpl";
import { EquipTpl } from "./EquipTpl";
import { ExpTpl } from "./ExpTpl";
import { GamePlayTpl } from "./GamePlayTpl";
import { ItemTpl } from "./ItemTpl";
import { ModelConfigTpl } from "./ModelConfigTpl";
import { ModelDyeTpl } from "./ModelDyeTpl";
import { MonsterTpl } from "./MonsterTpl";
import { NameTpl } from "./NameTpl";
import { NPCTpl } from "./NPCTpl";
import { TplBase } from "./TplBase";
import { TplTable } from "./TplTable";
import { TplType } from "./TplType";

/** Kinds of pieces that role names are made of. */
const FIRST_PART = 1;
const MALE_PART = 2;
const FEMALE_PART = 3;
const COMMON_PART = 4;

/** Takes table packs in; it also knows the row classes of the tables that everybody reads. */
export class TplParser {
  private static _ins?: TplParser;

  constructor() {
    if (TplParser._ins) throw new Error("TplParser is a singleton");
    TplParser._ins = this;
    // Registration has to come before the first read: rows made earlier are plain texts and stay
    // cached that way.
    TplBase.registerTpl(TplType.ROLE_NAME, NameTpl);
    TplBase.registerTpl(TplType.EXP, ExpTpl);
    TplBase.registerTpl(TplType.MONSTER, MonsterTpl);
    TplBase.registerTpl(TplType.NPC, NPCTpl);
    TplBase.registerTpl(TplType.ITEM, ItemTpl);
    TplBase.registerTpl(TplType.EQUIP, EquipTpl);
    TplBase.registerTpl(TplType.GAME_PLAY, GamePlayTpl);
    TplBase.registerTpl(TplType.EFFECT_CONFIG, EffectConfigTpl);
    TplBase.registerTpl(TplType.EFFECT_PARTICLE, EffectParticleTpl);
    TplBase.registerTpl(TplType.MODEL_CONFIG, ModelConfigTpl);
    TplBase.registerTpl(TplType.MODEL_DYE, ModelDyeTpl);
  }

  /**
   * The first call also registers the row classes, through the constructor.
   */
  static getIns(): TplParser {
    return TplParser._ins ?? new TplParser();
  }

  /** Takes in the tables of a pack. */
  parse(pack: ArrayBuffer | Uint8Array): void {
    const data = new ByteArray(pack);
    // The pack arrives compressed as a whole, so it must be inflated before readPack can find any
    // table in it.
    data.uncompress();
    readPack(data, TplBase.templates);
  }

  /** Gives a role a random name. */
  getRandomRoleName(role: { sex: number; szName?: string }): void {
    const pick = (...tags: number[]) => {
      // The pieces of all given tags form one pool, so each piece is equally likely, whatever its
      // tag.
      const pieces = tags.flatMap(tag => TplTable.getTbl(TplType.ROLE_NAME).getTplUnits({ tag }));
      // Without pieces the index is 0 and finds nothing, which gives an empty text instead of an
      // error.
      return pieces[Math.floor(Math.random() * pieces.length)]?.char ?? "";
    };
    // Sex 0 takes the female parts and any other number the male ones.
    role.szName = pick(FIRST_PART) + pick(role.sex ? MALE_PART : FEMALE_PART, COMMON_PART);
  }
}
