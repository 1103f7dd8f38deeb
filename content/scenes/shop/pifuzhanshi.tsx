/*
 * Previews a costume: the model stands on a dais before a backdrop, with the name, a description
 * and the attribute bonuses underneath.
 */
import { heroes } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Html, Strong, Text } from "#kit";

/**
 * Backdrop and texts share this width, so centred text lines up with the model at x = 280.
 */
const width = 560;
/**
 * Dais and model are placed from the bottom of the backdrop: the dais starts at y = 292, the
 * model's anchor lies at 344.
 */
const room = 430;

/**
 * Two of these fit side by side: 2 * 176 + 20 = 372.
 */
const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={176} height={30}>
    <Text name="labName" fontSize={22} sample={{ text: "攻击加成:" }} />
    <Strong name="labAttr" x={104} fontSize={22} color={colors.good} sample={{ text: "3.0%" }} />
  </control>
);

/** A hero tries a costume on. */
export default (
  <Dialog title="时装预览" height={790}>
    <picture skin="ui/shop/bg_shiyi.png" width={width} height={room}>
      <picture {...heroes.dais} x={(width - 340) / 2} y={room - 138} width={340} height={122} />
      <box var="boxModel" x={width / 2} y={room - 86} width={1} height={1} scale={1.5} />
    </picture>
    <Strong var="labName" width={width} align="center" fontSize={30} sample={{ text: "荷塘小满(英雄皮肤)" }} />
    <Html
      var="labDesc"
      width={width}
      height={60}
      align="center"
      leading={3}
      sample={{ html: "使用后，英雄霜小满可以换上“荷塘小满”。" }}
    />
    <list var="listAttr" width={2 * 176 + 20} height={30} repeatY={1} spaceX={20} cell={attribute} />
  </Dialog>
);
