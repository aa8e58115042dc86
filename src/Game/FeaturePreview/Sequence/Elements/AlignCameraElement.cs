using System.Numerics;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Reports the point above the middle of the board from which all of it can be seen.</summary>
public sealed class AlignCameraElement(Action<Vector3> callback) : ISequenceElement
{
    const float Height = 9;

    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        var (width, height) = context.FieldSize;
        callback(new((width - 1) / 2f, Height, (height - 1) / 2f));
        finished();
    }
}
