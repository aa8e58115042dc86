using System.Text;
using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>Writes a level as the text of its file, with one line for each arrow, painted cell and feature.</summary>
public static class LevelText
{
    public static string Of(LevelDto level)
    {
        var text = new StringBuilder($$"""{"XSize":{{level.XSize}},"YSize":{{level.YSize}},"Revedo":[""");
        text.Append('\n').AppendJoin(",\n", (level.Revedo ?? []).Select(Of));
        text.Append("\n],\"ArrowPartData\":[").AppendJoin(',', level.ArrowPartData.Select(static painted => '\n' + Json.Write(painted)));
        text.Append("],\"LevelFeatureData\":[").AppendJoin(',', level.LevelFeatureData.Select(static feature => '\n' + Json.Write(feature)));
        return text.Append("]}\n").ToString();
    }

    /// <summary>
    /// Returns the text of a level's file as the editor would write it, to compare levels however their files are formatted. A text that is
    /// no valid level is returned unchanged.
    /// </summary>
    public static string Normalize(string text)
    {
        try
        {
            return Of(LevelFile.Read(name: "", text));
        }
        catch (InvalidDataException)
        {
            return text;
        }
    }

    static string Of(ArrowDto arrow)
    {
        // A custom colour is given by its index, and arrows without a colour get theirs from the theme.
        var color = arrow.colorType == ColorType.Custom || arrow.GetColor() == Color.Clear ? "" : $",\"color\":\"{arrow.color}\"";
        return $$"""{"Indices":[{{string.Join(',', arrow.Indices ?? [])}}],"colorType":{{arrow.colorType:D}},"colorIndex":{{arrow.colorIndex}}{{color}}}""";
    }
}
