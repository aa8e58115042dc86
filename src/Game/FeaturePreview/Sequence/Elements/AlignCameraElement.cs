using System.Numerics;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Passes the camera position above the middle of a board that begins at cell (0, 0) to the callback.</summary>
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
