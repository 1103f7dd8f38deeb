/*
 * Lays out a promoted picture with arrows on both sides, a dot for each page and a button that
 * leads there. All is measured from showcaseSize, so a picture of another size moves the dates,
 * arrows, dots and button along with it.
 */
import { showcaseSize } from "#builder/art/activities";
import { marks } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, Frame, Mark } from "#kit";

const { width, height } = showcaseSize;
/**
 * Centres the picture in the 750 of the scene. The strip behind the dates starts 110 further in
 * and is 220 narrower, so it stays centred as well.
 */
const left = (750 - width) / 2;
/**
 * Side of one dot. Three of them and two gaps of 14 give the list its width: 3 * 22 + 28 = 94.
 */
const dot = 22;

/** The activities that are promoted: one large picture, its dates, and the way there. */
export default (
  <scene width={750} height={960} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="shade" x={left} y={40} width={width} height={height} />
    <icon var="imgInro" x={left} y={40} width={width} height={height} mouse sample={{ resID: "zs_2218.png" }} />
    <Frame kind="shade" x={left + 110} y={height - 30} width={width - 220} height={48} />
    <html
      var="htmlTime"
      x={left}
      y={height - 20}
      width={width}
      align="center"
      fontSize={sizes.text}
      color="#ffe9b0"
      sample={{ html: "活动时间：2026-10-19至2026-10-25" }}
    />
    <Mark kind="close" var="btnClose" x={left + width - 56} y={14} />
    <Mark kind="left" var="btnLast" x={8} y={40 + (height - 68) / 2} />
    <Mark kind="right" var="btnNext" x={690} y={40 + (height - 68) / 2} />
    <list
      var="listTab"
      y={height + 58}
      width={dot * 3 + 28}
      height={dot}
      spaceX={14}
      scroll="horizontal"
      pin={{ centerX: 0 }}
      sample={{ array: [{}, {}, {}] }}
      cell={
        <box width={dot} height={dot}>
          <choice name="btn" {...marks.radio} width={dot} height={dot} />
        </box>
      }
    />
    <Btn var="btngo" label="立即前往" size="wide" x={(750 - 270) / 2} y={height + 104} />
    <html
      var="htmlStr"
      x={left}
      y={height + 206}
      width={width}
      align="center"
      fontSize={sizes.small}
      color="#e8d6bf"
      html="左右滑动，查看更多活动"
    />
  </scene>
);
