// These windows stand in their headers, and are opened by name: they exist because a source includes them.
#include "windows/buff/secretary_buff_window.h"
#include "windows/buff/secretary_tip_double_earn_buff_window.h"
