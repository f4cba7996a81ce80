#include "windows/buff/secretary_buff_window.h"
#include "windows/buff/secretary_tip_double_earn_buff_window.h"
