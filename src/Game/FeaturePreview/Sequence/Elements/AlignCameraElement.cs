using System.Numerics;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Tells the point above the middle of the board, from where all of it can be seen.</summary>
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
