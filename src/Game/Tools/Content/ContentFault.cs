namespace Tools.Content;

/// <summary>Something that is wrong with what the game is made of, and where.</summary>
public sealed record ContentFault(string File, string Place, string Reason)
{
    public override string ToString() => Place.Length == 0 ? $"{File}: {Reason}" : $"{File}: {Place}: {Reason}";
}
