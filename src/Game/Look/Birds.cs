namespace Look;

/// <summary>The colours of arrows, named after the birds that have them.</summary>
public static class Birds
{
    public static readonly ThemeColor Kingfisher = Of("kingfisher"), Goldfinch = Of("goldfinch"), Flamingo = Of("flamingo");
    public static readonly ThemeColor Jay = Of("jay"), Owl = Of("owl"), Greenfinch = Of("greenfinch");

    /// <summary>The colour of a blocked arrow after a tap.</summary>
    public static readonly ThemeColor Blocked = Of("locked");

    public static readonly IReadOnlyList<ThemeColor> All = [Kingfisher, Goldfinch, Flamingo, Jay, Owl, Greenfinch];

    static ThemeColor Of(string name) => ThemeColor.At("arrow", name);
}
