import { HubPage } from "#kit";

/** All that players get again and again. */
export default (
  <HubPage tabs="tabWelfare" title="福利" background="morning" items={[{ kind: "btn_duihuan", var: "btnCode" }]} />
);
