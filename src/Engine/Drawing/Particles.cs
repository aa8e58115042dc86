using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A range from which random numbers are drawn.</summary>
public readonly record struct Spread(float Min, float Max)
{
    public static implicit operator Spread(float value) => new(value, value);

    internal float Pick(Random random) => Min + (Max - Min) * random.NextSingle();
}

/// <summary>
/// Emits small shapes from the object in its x-y plane. They don't follow the object afterwards. The y axis of each shape points
/// in its initial direction.
/// </summary>
public sealed class Particles : Drawable
{
    /// <summary>
    /// The smallest radius of a particle that is drawn, in pixels. Smaller ones are invisible, but take as long to draw.
    /// </summary>
    const float MinRadius = 0.75f;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    // Separate from the game's random numbers, so that effects can't change what happens in the game. The seed is fixed, so that
    // tests get the same picture each time.
    static readonly PerGame<Random> Dice = new();

    readonly List<Particle> _flying = [];
    float _playedSeconds, _dueParticles;

    public Shape Shape { get; set => Change(ref field, value); } = Shape.Circle(0.5f);

    /// <summary>The lifetime of a particle, in seconds.</summary>
    public Spread Life { get; set; } = 1;

    /// <summary>The initial speed, in units per second.</summary>
    public Spread Speed { get; set; } = 1;

    /// <summary>The approximate share of its speed that a particle loses per second.</summary>
    public float Drag { get; set; }

    /// <summary>The acceleration along the world's axes, in units per second squared.</summary>
    public Vector3 Pull { get; set; }

    /// <summary>The angle of the range of directions in which particles fly, in degrees, centred on the y axis.</summary>
    public float Fan { get; set; } = 360;

    /// <summary>The rotation speed, in degrees per second.</summary>
    public Spread Spin { get; set; } = 0;

    /// <summary>The initial scale of the shape.</summary>
    public Spread Size { get; set; } = 1;

    /// <summary>The factor for the size over the particle's lifetime, from time 0 to 1.</summary>
    public Curve SizeOverLife { get; set => Change(ref field, value); } = Curve.Constant(1);

    /// <summary>The initial colour of new particles.</summary>
    public Color StartColor { get; set; } = Color.White;

    /// <summary>
    /// The colours that <see cref="StartColor"/> is multiplied by over the particle's lifetime; null for none.
    /// The gradient is copied when this is set.
    /// </summary>
    public Gradient? ColorOverLife
    {
        get;
        set
        {
            field = value?.Copy();
            LooksChanged();
        }
    }

    /// <summary>The number of particles emitted at once when playing starts.</summary>
    public int Burst { get; set; }

    /// <summary>The number of particles emitted per second while playing.</summary>
    public float Rate { get; set; }

    /// <summary>How long particles are emitted after playing starts, in seconds.</summary>
    public float Duration { get; set; } = float.PositiveInfinity;

    /// <summary>Whether playing starts as soon as the component is enabled.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>The number of visible particles.</summary>
    public int Count => _flying.Count;

    /// <summary>
    /// Starts to emit particles. The first ones are emitted at the end of the frame, when the object has reached its position.
    /// </summary>
    public void Play() => (IsPlaying, _playedSeconds, _dueParticles) = (true, 0, Burst);

    /// <summary>Stops emitting. Existing particles continue to fly.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Removes all existing particles.</summary>
    public void Clear()
    {
        _flying.Clear();
        LooksChanged();
    }

    /// <summary>Emits particles at once from the object's current position.</summary>
    /// <param name="towards">The clockwise angle from the y axis to the middle of the range of directions, in degrees.</param>
    public void Emit(int count, float towards = 0)
    {
        for (var i = 0; i < count; i++)
            _flying.Add(NewParticle(towards));
        LooksChanged();
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce)
            Play();
    }

    protected internal override void OnDisabled()
    {
        Stop();
        Clear();
    }

    protected internal override void OnLateFrame()
    {
        if (_flying.Count > 0)
            Move(Time.Delta);
        if (IsPlaying)
            EmitFor(Time.Delta);
    }

    protected override Box Measure()
    {
        var bounds = Box.Empty;
        var largest = 0f;
        foreach (var particle in _flying)
        {
            bounds = bounds.With(particle.Position);
            largest = MathF.Max(largest, SizeOf(particle));
        }
        return bounds.IsEmpty ? bounds : bounds.Grown(largest * Shape.Reach * Transform.WorldScale.X);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        var matrix = view.MatrixOf(Transform);
        Vector2 right = new(matrix.M11, matrix.M12), up = new(matrix.M21, matrix.M22);
        var radius = Shape.Reach * right.Length();
        foreach (var particle in _flying)
        {
            if (SizeOf(particle) * radius < MinRadius)
                continue;
            var pixel = view.ToPixels(particle.Position);
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(particle.Turn));
            var x = (right * cosine - up * sine) * SizeOf(particle);
            var y = (right * sine + up * cosine) * SizeOf(particle);
            canvas.Save();
            canvas.Concat(new SKMatrix(x.X, y.X, pixel.X, x.Y, y.Y, pixel.Y, 0, 0, 1));
            Paint.Color = ColorOf(particle);
            canvas.DrawPath(Shape.Path, Paint);
            canvas.Restore();
        }
    }

    void EmitFor(float seconds)
    {
        var count = (int)_dueParticles;
        if (count > 0)
            Emit((int)MathF.Ceiling(count * Quality.Share));
        _dueParticles += Rate * seconds - count;
        _playedSeconds += seconds;
        IsPlaying = _playedSeconds < Duration;
    }

    void Move(float seconds)
    {
        var pull = Pull * Transform.WorldScale;
        for (var i = _flying.Count - 1; i >= 0; i--)
        {
            var particle = _flying[i];
            var velocity = particle.Velocity * MathF.Exp(-Drag * seconds) + pull * seconds;
            _flying[i] = particle with
            {
                Position = particle.Position + velocity * seconds,
                Velocity = velocity,
                Turn = particle.Turn + particle.Spin * seconds,
                Age = particle.Age + seconds,
            };
        }
        _flying.RemoveAll(static particle => particle.Age >= particle.Life);
        LooksChanged();
    }

    Particle NewParticle(float towards)
    {
        var random = Dice.Value ??= new(Seed: 1);
        var turn = towards + (random.NextSingle() - 0.5f) * Fan;
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(turn));
        return new()
        {
            Position = Transform.Position,
            Velocity = Vector3.TransformNormal(new Vector3(sine, cosine, 0) * Speed.Pick(random), Transform.ToWorld),
            Turn = turn,
            Spin = Spin.Pick(random),
            Size = Size.Pick(random),
            Life = Life.Pick(random),
            Color = StartColor,
        };
    }

    float SizeOf(in Particle particle) => particle.Size * SizeOverLife.Evaluate(particle.Age / particle.Life);

    Color ColorOf(in Particle particle) =>
        ColorOverLife is null ? particle.Color : particle.Color * ColorOverLife.Evaluate(particle.Age / particle.Life);

    /// <summary>A particle. Position and velocity are in world space; angles are in degrees, clockwise from the y axis.</summary>
    readonly record struct Particle
    {
        public Vector3 Position { get; init; }
        public Vector3 Velocity { get; init; }
        public float Turn { get; init; }
        public float Spin { get; init; }
        public float Size { get; init; }
        public float Age { get; init; }
        public float Life { get; init; }
        public Color Color { get; init; }
    }
}
