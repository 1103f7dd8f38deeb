import { PackWindow } from "#kit";

/** The packs that go with a race. */
export default <PackWindow is="cardTable.CardTableGiftBox" />;
