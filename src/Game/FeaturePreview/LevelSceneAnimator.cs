using System.Numerics;
using Engine.Tasks;
using FeaturePreview.Sequence;

namespace FeaturePreview;

/// <summary>Plays the steps of a demonstration, one after another, on a board of its own.</summary>
public sealed class LevelSceneAnimator
{
    readonly FeatureRendererComponent _renderer;
    readonly LevelSceneContext _context;
    readonly List<ISequenceElement> _sequence = [];
    CancellationTokenSource? _cancellationSource;

    public LevelSceneAnimator(FeatureRendererComponent renderer)
    {
        _renderer = renderer;
        _renderer.Active = true;
        _context = new(renderer.VisualRoot);
    }

    /// <summary>Whether to wait before starting the next step. The game itself never sets this.</summary>
    public bool Paused { get; set; }

    public LevelSceneAnimator AddElement(ISequenceElement element)
    {
        _sequence.Add(element);
        return this;
    }

    /// <param name="finished">
    /// Called after the last step. The steps have been removed by then; add them again to repeat them.
    /// </param>
    public void Run(Action finished)
    {
        Cancel();
        _cancellationSource = CancellationTokenSource.CreateLinkedTokenSource(_renderer.DestroyToken);
        RunElements(finished, _cancellationSource.Token).Forget();
    }

    public void SetCameraPosition(Vector3 position) => _renderer.SetCameraPosition(position);

    /// <summary>Stops the demonstration, clears its board and switches the camera off.</summary>
    public void DeInit()
    {
        Cancel();
        _context.Dispose();
        _renderer.Active = false;
    }

    void Cancel()
    {
        _cancellationSource?.Cancel();
        _cancellationSource?.Dispose();
        _cancellationSource = null;
    }

    async Task RunElements(Action finished, CancellationToken token)
    {
        foreach (var element in _sequence)
        {
            var running = true;
            element.Run(_context, () => running = false, token);
            await Wait.While(() => running || Paused, token);
        }
        _sequence.Clear();
        finished();
    }
}
