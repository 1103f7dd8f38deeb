import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { RoleFeature } from "../materias/CretFeature";
import { FeatureCus } from "./FeatureCus";

/** What a creature of the map is and looks like now. */
export interface FeatureChange {
  dwTmpId: number;
  feature?: RoleFeature;
}

export class CretFeatureCus implements ICmdCustomizer {
  customizeBody({ dwTmpId, feature }: netData.stCretChangeFeature): FeatureChange {
    return { dwTmpId, feature: feature ? new FeatureCus().customizeBody(feature) : undefined };
  }
}
