import { Btn, Dialog, ReturnTray, Small } from "#kit";

/** What the chosen heroes will leave. */
export default (
  <Dialog title="返还预览" width={690} height={576}>
    <ReturnTray>
      <Small var="labNil" text="还没有放入英雄" y={152} width={618} align="center" visible={false} />
    </ReturnTray>
    <Btn var="btnConfirm" label="确 定" />
  </Dialog>
);
