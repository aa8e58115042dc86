using DynamicDebugMenu.Elements;
using Engine;
using Kesh.Services;
using Kesh.Services.DebugTools;
using Look;

namespace DynamicDebugMenu;

/// <summary>
/// The menu page that lists the last log lines, newest first, with errors marked. It updates itself when lines are added.
/// </summary>
static class ConsolePage
{
    const int MaxLetters = 400;

    static readonly string ErrorColor = DesignToken.At("buttonStyle.Hard.normalColor");

    public static void GenerateContent(DDMContext context)
    {
        if (GlobalService.Debug is not DebugService { RecentLog: var log })
            return;
        var (count, text) = (0, "Nothing was written yet.");
        DDMLabel.CreateMultilineDynamic(context, () =>
        {
            if (count != log.Count)
                (count, text) = (log.Count, string.Join('\n', log.Lines.Select(Show)));
            return text;
        });
    }

    static string Show((LogLevel Level, string Text) line)
    {
        var text = line.Text.Length > MaxLetters ? $"{line.Text[..MaxLetters]} …" : line.Text;
        return line.Level == LogLevel.Error ? $"<color={ErrorColor}>{text}</color>" : text;
    }
}
