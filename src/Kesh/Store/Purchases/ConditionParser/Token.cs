namespace Kesh.Store.Purchases.ConditionParser;

public enum TokenType { Number, Identifier, LeftParenthesis, RightParenthesis, Comma, Text, Whitespace, Other }

/// <summary>A word, a number, a text or a sign of a condition.</summary>
public sealed record Token(string Value, TokenType Type);
