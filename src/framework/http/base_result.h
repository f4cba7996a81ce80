#pragma once

#include <memory>
#include <string>

#include "engine/types/fields.h"
#include "framework/names.h"

namespace Quillon {

ENUMERATION(BaseErrorCode, LOCAL_ERROR = -1, SUCCESS = 0, BAD_REQUEST = 400, UNAUTHORIZED = 401,
            FORBIDDEN = 403, NOT_FOUND = 404, METHOD_NOT_ALLOWED = 405, SERVER_BUSY = 500)

// What every answer of the servers is wrapped in.
struct ResultHead {
  static constexpr int SUCCESS_CODE = 0;

  int code = 0;
  std::string msg;
  FIELDS(ResultHead, code, msg)

  bool Success() const { return code == SUCCESS_CODE; }
  bool Error() const { return !Success(); }
};

template <class T>
struct BaseResult : ResultHead {
  std::shared_ptr<T> data;
  FIELDS_OF(BaseResult, ResultHead, data)
};

// For an answer whose data nobody reads, whatever they are.
template <>
struct BaseResult<void> : ResultHead {
  std::shared_ptr<void> data;
  FIELDS_OF(BaseResult, ResultHead)
};

}  // namespace Quillon
