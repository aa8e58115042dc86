using Driver;
using Engine.Interface;
using UI.Components;

namespace GameTests.UI.Components;

public class ProgressBarTests
{
    [Fact]
    public void ProgressBarsReportTheirProgressAloneAndInAChain()
    {
        using var game = new GameDriver();
        var image = new Image();
        var label = new Label();
        var events = new List<string>();
        var chain = new ChainedProgressBarComponent(Recorded("fill", new ProgressBarImageFillComponent(image)), Recorded("text", new ProgressBarLabelComponent(label)));
        Recorded("all", chain);
        chain.SetProgress(0.456f);
        Assert.Equal((0.456f, "46"), (image.FillAmount, label.Text));
        chain.SetProgress(1.5f);
        Assert.Equal((1, "150"), (image.FillAmount, label.Text));
        // A full bar reports its completion instead of its progress.
        Assert.Equal(["fill 0.456", "text 0.456", "all 0.456", "fill full", "text full", "all full"], events);

        ProgressBarComponent Recorded(string name, ProgressBarComponent bar)
        {
            bar.OnChangedProgress += progress => events.Add($"{name} {progress}");
            bar.OnCompleted += () => events.Add($"{name} full");
            return bar;
        }
    }
}
