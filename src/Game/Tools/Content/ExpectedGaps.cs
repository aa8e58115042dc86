namespace Tools.Content;

/// <summary>
/// What the configurations name already and the game doesn't have yet. Who brings one takes it off the list, or the check
/// fails; nothing is ever added.
/// </summary>
static class ExpectedGaps
{
    public static readonly HashSet<string> Names =
    [
    ];
}
