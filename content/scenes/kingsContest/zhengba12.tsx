import { harbour } from "#builder/art/names";
import { OnDark, RedDot } from "#kit";
import { Silk, sampleTier } from "./_kings";

/** The island of a tier, with its name and, as long as it waits, what it brings at first. */
export default (
  <scene width={750} height={598} mouseThrough>
    <picture var="imgIslandPic" x={65} y={40} width={620} height={520} sample={{ skin: "ui/zhengba/img_zbdao6.png" }} />
    <box var="boxModel" x={412} y={322} width={1} height={1} scale={0.9} visible={false} />
    <picture
      var="imgRwd"
      {...harbour.chests[3]}
      x={536}
      y={250}
      width={96}
      height={80}
      anchorX={0.5}
      anchorY={0.5}
      mouse
    >
      <RedDot var="imgTip" x={76} y={-8} />
    </picture>
    <box var="boxIcon" x={235} y={420} width={280} height={100} mouseThrough>
      <Silk width={280} height={100} />
      <picture var="icon" x={-2} y={2} width={96} height={96} sample={{ skin: sampleTier.badge }} />
      <picture var="imgRankName" x={94} y={12} sample={{ skin: sampleTier.name }} />
      <OnDark var="labRestrict" x={94} y={60} width={170} align="center" fontSize={20} sample={{ text: "600-719" }} />
    </box>
  </scene>
);
