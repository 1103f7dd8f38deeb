// Runs before each test file: a stage without a screen and real text widths.
import "#test/kit/headless";
