using System.Globalization;

namespace Kesh.Store.Purchases.ConditionParser;

/// <summary>
/// Parses and checks conditions such as "level(5) &amp; !premium | purchased('kit')", where "&amp;" binds tighter than "|". A
/// condition that can't be parsed is reported once and is always met, so that a mistake doesn't hide anything for sale.
/// </summary>
public abstract class ConditionCheckerBase : IConditionChecker
{
    readonly Dictionary<string, Predicate<Context>> _parsedConditions = [];

    /// <summary>What the parser expects next.</summary>
    enum State { Operator, NotGroup, FuncName, Param }

    public virtual bool IsConditionMet(Context context, string? condition)
    {
        if (string.IsNullOrEmpty(condition))
            return true;
        if (!_parsedConditions.TryGetValue(condition, out var isMet))
            _parsedConditions[condition] = isMet = ParseCondition(condition);
        return isMet(context);
    }

    /// <summary>Creates the check for a function and its parameters. Reports an unknown function and returns null.</summary>
    protected abstract Predicate<Context>? CreateCondition(string name, List<object> parameters);

    /// <param name="context">The part of the condition before the error.</param>
    protected abstract void ReportError(string context, string error);

    protected Predicate<Context> ParseCondition(string condition)
    {
        if (BuildExpressionTree(condition) is not { } tree)
            return static _ => true;
        Predicate<Context>[][] terms = [.. tree.Terms.Select(term => term.Terms.Select(Compile).ToArray())];
        return context => terms.Any(term => term.All(isMet => isMet(context)));
    }

    Predicate<Context> Compile(NotGroup call)
    {
        if (CreateCondition(call.Func, call.Params) is not { } isMet)
            return static _ => true;
        return call.Inverse ? context => !isMet(context) : isMet;
    }

    /// <summary>Parses a condition. Reports a syntax error and returns null.</summary>
    OrGroup? BuildExpressionTree(string condition)
    {
        var tree = new OrGroup();
        var state = State.NotGroup;
        var parsedPart = "";
        using var tokens = new PeekableEnumerator<Token>(Tokenizer.Parse(condition));
        while (tokens.MoveNext())
        {
            var token = tokens.Current;
            if (Read(token, tree, state) is not { } next)
            {
                ReportError(parsedPart, $"Found token \"{token.Value}\", expecting {DescribeExpected(state)}");
                return null;
            }
            parsedPart += token.Value;
            state = next;
            // The parenthesis behind a function's name is skipped here, so that Read refuses any other one.
            if (token.Type == TokenType.Identifier && tokens.Peek is { Type: TokenType.LeftParenthesis } opening)
            {
                tokens.MoveNext();
                parsedPart += opening.Value;
                state = State.Param;
            }
        }
        // An unfinished condition is no error: "a &" means the same as "a", and "a |" is always met.
        return tree;
    }

    /// <summary>
    /// Adds a token to the tree and returns the parser's next state; null if the token isn't allowed in the current one.
    /// </summary>
    static State? Read(Token token, OrGroup tree, State state)
    {
        var term = tree.Terms[^1].Terms;
        switch (state, token.Type, token.Value)
        {
            case (State.NotGroup, TokenType.Other, "!"):
                term.Add(new() { Inverse = true });
                return State.FuncName;
            case (State.NotGroup, TokenType.Identifier, _):
                term.Add(new() { Func = token.Value });
                return State.Operator;
            case (State.FuncName, TokenType.Identifier, _):
                term[^1].Func = token.Value;
                return State.Operator;
            case (State.Operator, TokenType.Other, "|"):
                tree.Terms.Add(new());
                return State.NotGroup;
            case (State.Operator, TokenType.Other, "&"):
                return State.NotGroup;
            case (State.Param, TokenType.RightParenthesis, _):
                return State.Operator;
            case (State.Param, TokenType.Comma, _):
                return State.Param;
            case (State.Param, TokenType.Text, _):
                term[^1].Params.Add(token.Value);
                return State.Param;
            case (State.Param, TokenType.Number, _) when ParseNumber(token.Value) is { } number:
                term[^1].Params.Add(number);
                return State.Param;
            default:
                return null;
        }
    }

    static object? ParseNumber(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var whole) ? whole
        : float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : null;

    static string DescribeExpected(State state) => state switch
    {
        State.NotGroup => "function name or \"!\"",
        State.FuncName => "function name",
        State.Operator => "\"|\" or \"&\"",
        _ => "literal, comma or \")\"",
    };
}
