/** Comes with the start's own code: signs of waiting, and the notices that end a login, whatever the line is like. */
import './CfgUpdateView';
import './ClickBlock';
import './ForbidView';
import './LoadMask';
import './Toast';
import './Toast2';
import './Toast3';
