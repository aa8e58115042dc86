namespace Tools.Content;

/// <summary>Something that is wrong with what the game is made of, and where.</summary>
public sealed record ContentFault(string File, string Place, string Reason)
{
    /// <summary>What is named here and isn't there; later work may bring it.</summary>
    public string? Missing { get; init; }

    public override string ToString() => Place.Length == 0 ? $"{File}: {Reason}" : $"{File}: {Place}: {Reason}";
}
