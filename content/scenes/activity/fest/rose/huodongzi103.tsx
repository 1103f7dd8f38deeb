import { Btn, Dialog, Frame, Html } from "#kit";

/** Somebody has given the player roses. */
export default (
  <Dialog title="收到玫瑰" width={620} height={480}>
    <Frame kind="tray" width={540} height={220}>
      <picture skin="icon/702015.png" x={24} y={62} width={96} height={96} />
      <Html
        var="htmlDesc"
        x={140}
        y={46}
        width={380}
        sample={{ html: "s1.慕容雪送给你12朵玫瑰，<br/>你的魅力值增加了12！<br/>要不要回赠一份心意？" }}
      />
    </Frame>
    <Btn var="btnDone" label="回 赠" />
  </Dialog>
);
