import { ActivityTabs, HubBar, strip } from "#kit";

/** The hub of a new hero: the sea of lanterns from which he comes. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/yingxiongzi/bg_denghai.jpg" width={750} height={1334} mouse />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    <box var="boxAct" width={750} height={strip.height} y={1334 - strip.height} mouseThrough pin={{ bottom: 0 }}>
      <HubBar signs={["imgArrowL", "imgArrowR", "imgTipPrev", "imgTipNext"]}>
        <ActivityTabs x={strip.left} y={10} width={strip.width} scroll="horizontal" />
      </HubBar>
    </box>
  </scene>
);
