using System.Numerics;
using Engine.Tasks;
using FeaturePreview.Sequence;

namespace FeaturePreview;

/// <summary>Plays a demonstration: one step after the other, on a board of its own.</summary>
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

    /// <summary>While it is set, no new step begins.</summary>
    public bool Paused { get; set; }

    public LevelSceneAnimator AddElement(ISequenceElement element)
    {
        _sequence.Add(element);
        return this;
    }

    /// <param name="finished">Called after the last step. The steps are gone by then: to run again, they must be added anew.</param>
    public void Run(Action finished)
    {
        Cancel();
        _cancellationSource = CancellationTokenSource.CreateLinkedTokenSource(_renderer.DestroyToken);
        RunElements(finished, _cancellationSource.Token).Forget();
    }

    public void SetCameraPosition(Vector3 position) => _renderer.SetCameraPosition(position);

    /// <summary>Ends the demonstration wherever it is, and clears the board.</summary>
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
