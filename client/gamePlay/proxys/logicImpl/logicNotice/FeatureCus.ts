/*
 * Renames the fields of a creature's server message to those of `RoleFeature`, and groups sex, job
 * and models under `Feature`. `CretFeatureCus` runs it on the feature inside its own message.
 */
import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { RoleFeature } from "../materias/CretFeature";

/** What a creature is and looks like, under the client's names. */
export class FeatureCus implements ICmdCustomizer {
  customizeBody(feature: netData.stCretFeature): RoleFeature {
    // Fields not listed here are dropped. `arModels` is the message's own list, not a copy.
    return {
      btCretType: feature.btCretType,
      i64OnlyId: feature.dwOnlyID,
      szGuildName: feature.szClanName,
      dwGuildId: feature.ClanID,
      btVipLev: feature.VIPLevel,
      dwCurHP: feature.nowhp,
      dwMaxHP: feature.maxhp,
      dwLevel: feature.level,
      nTitleID: feature.TitleID,
      dwMasterTmpID: feature.mastertempid,
      nCardLev: feature.cardLev,
      bMainRole: feature.isPlayer,
      dwCurMP: feature.nowMP,
      dwMaxMP: feature.maxMP,
      head: feature.HeadId,
      model: feature.BodyId,
      Feature: { sex: feature.sex, job: feature.job, arModels: feature.resfeature },
    };
  }
}
