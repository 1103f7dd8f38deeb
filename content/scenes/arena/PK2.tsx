/*
 * Presents two players side by side with a versus sign between them. Side puts who into its var
 * names, giving boxMyInfo or imgRivalHead, so the two halves don't clash as fields of one scene.
 */
import { battle, frames } from "#builder/art/names";
import { Portrait, Strong } from "#kit";

/**
 * Places of 40 and 410 leave 40 at either end of the 690 wide box.
 */
const side = { width: 240, height: 220 };

/** One of the two who meet. */
const Side = ({ who, x, sample }: { who: "My" | "Rival"; x: number; sample: string }) => (
  <box var={`box${who}Info`} x={x} y={60} {...side}>
    <Portrait fields icon={`img${who}Head`} frame={`img${who}Frame`} size={130} x={55} y={0} />
    <Strong var={`lab${who}Name`} y={150} width={side.width} align="center" fontSize={28} sample={{ text: sample }} />
  </box>
);

/** Two players who are about to fight. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
    <picture var="boxContainer" {...frames.dialog} x={30} y={480} width={690} height={320} mouse>
      <Side who="Rival" x={40} sample="晚霞" />
      <picture var="imgVS" {...battle.versus} x={297} y={90} />
      <Side who="My" x={410} sample="慕容雪" />
    </picture>
  </scene>
);
