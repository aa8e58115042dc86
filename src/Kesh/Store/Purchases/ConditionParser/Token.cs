namespace Kesh.Store.Purchases.ConditionParser;

public enum TokenType { Number, Identifier, LeftParenthesis, RightParenthesis, Comma, Text, Whitespace, Other }

/// <summary>A piece of a condition, such as a name, a number or a parenthesis.</summary>
public sealed record Token(string Value, TokenType Type);
