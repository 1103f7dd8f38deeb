/*
 * Lays out two privilege cards on the shared Card, each with a row of gifts written out here as
 * fixed data. The gift pictures carry neither name nor var, unlike the two lines of text below
 * them, which have names and sample text.
 */
import { cells } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { ActivityPage, Html, Mark, OnDark } from "#kit";
import { Card, onSilk } from "./_cards";

/**
 * Names for the parts of the shared Card.
 */
const names = { done: "done", get: "get", tip: "tip" };

/** Something that the card brings each day. */
type Gift = readonly [icon: number, quality: number, count: string];

/**
 * Draws each gift as a quality cell with the icon and count on top. [702020, 4, "1"] takes the
 * skin of cells.item[4] and the picture icon/702020.png. Gifts stand 118 apart, so a third one
 * starts at 30 + 2 * 118 = 266. A quality without an entry in cells.item would throw here.
 */
const PrivilegeCard = ({ place, name, gifts }: { place: number; name: string; gifts: readonly Gift[] }) => (
  <Card place={place} ground="di_tequanka" names={names} offer="前往充值">
    <OnDark text={name} x={30} y={22} fontSize={sizes.title} color="#ffe9a8" />
    <OnDark text="激活后每日可领" x={30} y={84} />
    {gifts.map(([icon, quality, count], index) => (
      <picture skin={cells.item[quality].skin} x={30 + index * 118} y={118} width={106} height={106}>
        <picture skin={`icon/${icon}.png`} x={9} y={9} width={88} height={88} />
        <OnDark text={count} x={4} y={76} width={96} align="right" fontSize={20} />
      </picture>
    ))}
    <Html name="desc" x={30} y={256} width={440} {...onSilk} sample={{ html: "累计充值达到68元可激活" }} />
    <Html name="prog" x={30} y={300} width={440} {...onSilk} sample={{ html: "已充值:12/68" }} />
  </Card>
);

/** Cards that run once enough was recharged. What they bring stands in their table. */
export default (
  <ActivityPage skin="ui/common/bg_tequanka.png" time={false} buttons={<Mark kind="help" var="btnTip" />} centred>
    <PrivilegeCard
      place={1}
      name="贵客令"
      gifts={[
        [702020, 4, "1"],
        [701001, 2, "5万"],
      ]}
    />
    <PrivilegeCard
      place={2}
      name="上宾令"
      gifts={[
        [702020, 4, "2"],
        [703012, 2, "2"],
        [701002, 5, "50"],
      ]}
    />
  </ActivityPage>
);
