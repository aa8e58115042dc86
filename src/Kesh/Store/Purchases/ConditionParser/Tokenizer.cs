using System.Text;

namespace Kesh.Store.Purchases.ConditionParser;

/// <summary>
/// Splits a condition into tokens. Consecutive operators form one token, so "a &amp;!b" isn't valid without a space before "!". A
/// text ends at the same quotation mark that it began with, or at the end of the condition.
/// </summary>
public sealed class Tokenizer
{
    readonly List<Token> _tokens = [];
    readonly StringBuilder _text = new();
    TokenType _type = TokenType.Other;
    char? _openQuote;

    Tokenizer() { }

    public static List<Token> Parse(string expression)
    {
        var tokenizer = new Tokenizer();
        using var characters = new PeekableEnumerator<char>(expression);
        while (characters.MoveNext())
            tokenizer.Add(characters.Current, characters.Peek);
        tokenizer.EndToken();
        return tokenizer._tokens;
    }

    void Add(char character, char next)
    {
        var type = TypeOf(character, next);
        if (type != _type || type is TokenType.LeftParenthesis or TokenType.RightParenthesis or TokenType.Comma)
        {
            EndToken();
            _type = type;
        }
        if (type == TokenType.Text && IsQuote(character) && (_openQuote == null || _openQuote == character))
            _openQuote = _openQuote == null ? character : null;
        else if (type != TokenType.Whitespace)
            _text.Append(character);
    }

    TokenType TypeOf(char character, char next) => character switch
    {
        _ when _openQuote != null || IsQuote(character) => TokenType.Text,
        ' ' or '\t' => TokenType.Whitespace,
        '_' or (>= 'A' and <= 'Z') or (>= 'a' and <= 'z') => TokenType.Identifier,
        >= '0' and <= '9' when _type == TokenType.Identifier => TokenType.Identifier,
        _ when IsNumeric(character) || character == '-' && IsNumeric(next) => TokenType.Number,
        '(' => TokenType.LeftParenthesis,
        ')' => TokenType.RightParenthesis,
        ',' => TokenType.Comma,
        _ => TokenType.Other,
    };

    void EndToken()
    {
        // A text counts even if it is empty.
        if (_type == TokenType.Text || _text.Length > 0)
            _tokens.Add(new(_text.ToString(), _type));
        _text.Clear();
    }

    static bool IsQuote(char character) => character is '"' or '\'';
    static bool IsNumeric(char character) => character is '.' or (>= '0' and <= '9');
}
