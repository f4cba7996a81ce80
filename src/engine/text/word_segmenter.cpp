/*
 * Finds the byte ranges of a UTF-8 text that a line break should not split. FindWords keeps a flag
 * for each place between bytes: ICU's word breaks set the first ones, names add theirs, and
 * questions come last because they also clear flags at their ends. Runs of set flags then become
 * the parts. FindPhrases works without flags or dictionary and cuts behind punctuation marks.
 */
#include "engine/text/word_segmenter.h"

#include <unicode/ubrk.h>

#include <algorithm>

namespace engine {

namespace {

constexpr std::size_t LETTER = 3;  // the bytes of a Chinese one

// In UTF-8 the bytes after a character's first have 10 as their upper bits.
bool IsWithinLetter(char byte) { return (byte & 0xc0) == 0x80; }

bool IsOneOf(std::string_view letters, std::string_view letter) {
  return letter.size() == LETTER && letters.find(letter) != std::string_view::npos;
}

// "第七", "九十", "三千"
bool IsNumber(std::string_view word) {
  for (; word.size() >= LETTER; word.remove_prefix(LETTER)) {
    if (!IsOneOf("第零一二两兩三四五六七八九十百千万萬亿億半几幾", word.substr(0, LETTER))) return false;
  }
  return word.empty();
}

// Where a text can be taken apart, byte by byte.
class Joints {
 public:
  // One place more than there are bytes; the last stays false and stops the loop in GetParts.
  explicit Joints(std::string_view text) : text_(text), joined_(text.size() + 1) {}

  void JoinWords();
  void JoinNames();
  void JoinQuestions();
  std::vector<TextPart> GetParts() const;

 private:
  // Joining 3 to 9 sets the places 4 to 8. The ends keep their flags, so neighbours stay apart.
  // `from` must be less than `to`.
  void Join(std::size_t from, std::size_t to) {
    std::fill(joined_.begin() + static_cast<std::ptrdiff_t>(from) + 1,
              joined_.begin() + static_cast<std::ptrdiff_t>(to), true);
  }

  std::size_t LetterBefore(std::size_t at) const {
    do --at;
    while (at > 0 && IsWithinLetter(text_[at]));
    return at;
  }

  std::string_view text_;
  std::vector<bool> joined_;  // with the byte before
};

void Joints::JoinWords() {
  UErrorCode error = U_ZERO_ERROR;
  // Opened once and pointed at another text by each call, so calls must not overlap. If ICU fails,
  // names and questions are still joined.
  static UBreakIterator* const words = ubrk_open(UBRK_WORD, "zh", nullptr, 0, &error);
  UText utf8 = UTEXT_INITIALIZER;
  utext_openUTF8(&utf8, text_.data(), static_cast<std::int64_t>(text_.size()), &error);
  if (words) ubrk_setUText(words, &utf8, &error);
  if (words && U_SUCCESS(error)) {
    std::size_t from = 0, number = 0;  // where the latest number begins
    bool isAfterNumber = false;
    for (int end = ubrk_next(words); end != UBRK_DONE; end = ubrk_next(words)) {
      const int kind = ubrk_getRuleStatus(words);
      const auto to = static_cast<std::size_t>(end);
      const std::string_view word = text_.substr(from, to - from);
      const bool isNumber = (kind >= UBRK_WORD_NUMBER && kind < UBRK_WORD_NUMBER_LIMIT) || IsNumber(word);
      if (isNumber && !isAfterNumber) number = from;
      const bool isParticle = IsOneOf("了的着著过過吗嗎呢吧啊", word);
      // A particle ties itself to the letter before it, and so to the whole word if that one is
      // joined: "走了" becomes 0 to 6.
      if (isParticle && from > 0) from = LetterBefore(from);
      if (isAfterNumber) from = number;
      // Digits and Latin words aren't joined by themselves, but "3颗" is, from the number's
      // beginning, when its second word comes.
      if (kind >= UBRK_WORD_KANA && to - from > LETTER) Join(from, to);
      // In "七颗星" the star is counted, too.
      isAfterNumber = isNumber || (isAfterNumber && IsOneOf("个個颗顆只隻", word));
      from = to;
    }
  }
  utext_close(&utf8);
}

void Joints::JoinNames() {
  for (const std::string& name : WordSegmenter::names) {
    for (std::size_t at = 0; (at = text_.find(name, at)) != std::string_view::npos; at += name.size()) {
      Join(at, at + name.size());
    }
  }
}

// "要不要" is a verb, a "not" and the same verb again, whatever words the dictionary sees in it and around it.
void Joints::JoinQuestions() {
  for (const std::string_view no : {"不", "没", "沒"}) {
    // Starts at the second letter, as a question needs one before the "not".
    for (std::size_t at = LETTER; (at = text_.find(no, at)) != std::string_view::npos; at += LETTER) {
      const std::size_t from = at - LETTER, to = at + 2 * LETTER;
      if (text_.substr(from, LETTER) != text_.substr(at + LETTER, LETTER)) continue;
      Join(from, to);
      // A dictionary word that reaches across an end of the question is cut there.
      joined_[from] = joined_[to] = false;
    }
  }
}

std::vector<TextPart> Joints::GetParts() const {
  std::vector<TextPart> parts;
  // Places 1 to 5 set give the part 0 to 6. Bytes that nothing has joined give no part.
  for (std::size_t at = 1; at <= text_.size(); ++at) {
    if (!joined_[at]) continue;
    const std::size_t from = at - 1;
    while (joined_[at]) ++at;  // the place behind the text is never joined
    parts.push_back({from, at});
  }
  return parts;
}

}  // namespace

std::vector<TextPart> WordSegmenter::FindWords(std::string_view text) {
  Joints joints(text);
  joints.JoinWords();
  joints.JoinNames();
  joints.JoinQuestions();
  return joints.GetParts();
}

std::vector<TextPart> FindPhrases(std::string_view text) {
  const auto isMark = [&](std::size_t at) {
    return !IsWithinLetter(text[at]) && IsOneOf("，。！？；：、…）」”", text.substr(at, LETTER));
  };
  std::vector<TextPart> phrases;
  // Marks in a row stay with the phrase before them: "好。」走" gives 0 to 9 and 9 to 12.
  for (std::size_t from = 0, to = 0; from < text.size(); from = to) {
    while (to < text.size() && !isMark(to)) ++to;
    while (to < text.size() && isMark(to)) to += LETTER;
    phrases.push_back({from, to});
  }
  return phrases;
}

}  // namespace engine
