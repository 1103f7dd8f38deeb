import { PackWindow } from "#kit";

/** The packs that go with draws and other events. */
export default <PackWindow is="cardTable.CardTableGiftBox" />;
