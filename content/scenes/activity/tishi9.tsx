import { Dialog, Html } from "#kit";

/** Says in two lines why something is still closed. */
export default (
  <Dialog title="尚未开放" width={600} height={260} align="center" gap={20}>
    <Html var="htmlDesc" width={520} height={34} align="center" sample={{ html: "此章节尚未开放" }} />
    <Html var="htmlTime" width={520} height={34} align="center" sample={{ html: "距离开放时间还剩1天03小时" }} />
  </Dialog>
);
