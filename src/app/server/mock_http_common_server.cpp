#include "app/server/mock_http_common_server.h"

#include "engine/types/make_instance.h"

template class engine::Instance<Tamber::MockHttpCommonServer>;
