import { OfferDialog } from "./_relics";

/** The choice of the relic that is fused into another. */
export default <OfferDialog is="SubRelicOperCell" title="融合副神器" />;
