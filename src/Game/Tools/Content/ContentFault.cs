namespace Tools.Content;

/// <summary>A mistake in the game's content, and where it is.</summary>
public sealed record ContentFault(string File, string Place, string Reason)
{
    public override string ToString() => Place.Length == 0 ? $"{File}: {Reason}" : $"{File}: {Place}: {Reason}";
}
