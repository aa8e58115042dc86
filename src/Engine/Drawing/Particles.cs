using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A number that is drawn at random between two bounds.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float value) => new(value, value);

    internal float Pick(Random random) => Least + (Most - Least) * random.NextSingle();
}

/// <summary>
/// Small shapes that fly out of the object, in its x-y plane, and go their own way from then on. A shape's y axis points
/// where it flies.
/// </summary>
public sealed class Particles : Drawable
{
    /// <summary>Of a particle's radius, in pixels. Nobody sees a smaller one, but hundreds of them take as long to draw as large ones.</summary>
    const float LeastInSight = 0.75f;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    // Not the game's own random numbers: how an effect looks must not change what happens.
    static readonly PerGame<Random> Dice = new();

    readonly List<Particle> _flying = [];
    float _playedSeconds, _due;

    public Shape Shape { get; set => Change(ref field, value); } = Shape.Circle(0.5f);

    /// <summary>How many seconds each of them flies.</summary>
    public Spread Life { get; set; } = 1;

    /// <summary>Units a second at the start.</summary>
    public Spread Speed { get; set; } = 1;

    /// <summary>The share of the speed that is lost in a second, about.</summary>
    public float Drag { get; set; }

    /// <summary>What is added to the speed each second, in the world's directions.</summary>
    public Vector3 Pull { get; set; }

    /// <summary>The fan in which they fly, in degrees; the y axis is its middle.</summary>
    public float Fan { get; set; } = 360;

    /// <summary>Degrees a second.</summary>
    public Spread Spin { get; set; } = 0;

    /// <summary>How large the shape is at the start.</summary>
    public Spread Size { get; set; } = 1;

    /// <summary>What becomes of the size during the life, from 0 to 1.</summary>
    public Curve SizeOverLife { get; set => Change(ref field, value); } = Curve.Constant(1);

    /// <summary>Of those that come from now on.</summary>
    public Color StartColor { get; set; } = Color.White;

    /// <summary>Multiplies the start colour during the life; none changes nothing. It is copied when it is set.</summary>
    public Gradient? ColorOverLife
    {
        get;
        set
        {
            field = value?.Copy();
            LooksChanged();
        }
    }

    /// <summary>How many come at once when it begins to play.</summary>
    public int Burst { get; set; }

    /// <summary>How many come each second while it plays.</summary>
    public float Rate { get; set; }

    /// <summary>How many seconds it plays.</summary>
    public float Duration { get; set; } = float.PositiveInfinity;

    /// <summary>Whether it begins as soon as it is enabled.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>How many are flying.</summary>
    public int Count => _flying.Count;

    /// <summary>Begins anew. The first ones come at the end of the frame, when the object is where it should be.</summary>
    public void Play() => (IsPlaying, _playedSeconds, _due) = (true, 0, Burst);

    /// <summary>No more come; those that fly go on.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Takes away those that fly.</summary>
    public void Clear()
    {
        _flying.Clear();
        LooksChanged();
    }

    /// <summary>Lets some fly at once, from where the object is now.</summary>
    /// <param name="towards">How far the middle of the fan is turned from the y axis, in degrees.</param>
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
        var room = Box.Empty;
        var largest = 0f;
        foreach (var particle in _flying)
        {
            room = room.With(particle.Position);
            largest = MathF.Max(largest, SizeOf(particle));
        }
        return room.IsEmpty ? room : room.Grown(largest * Shape.Reach * Transform.WorldScale.X);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        var matrix = view.MatrixOf(Transform);
        Vector2 right = new(matrix.M11, matrix.M12), up = new(matrix.M21, matrix.M22);
        var pixelsPerUnit = Shape.Reach * right.Length();
        foreach (var particle in _flying)
        {
            if (SizeOf(particle) * pixelsPerUnit < LeastInSight)
                continue;
            var pixel = view.ToPixels(particle.Position);
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(particle.Turn));
            var (x, y) = ((right * cosine - up * sine) * SizeOf(particle), (right * sine + up * cosine) * SizeOf(particle));
            canvas.Save();
            canvas.Concat(new SKMatrix(x.X, y.X, pixel.X, x.Y, y.Y, pixel.Y, 0, 0, 1));
            Paint.Color = ColorOf(particle);
            canvas.DrawPath(Shape.Path, Paint);
            canvas.Restore();
        }
    }

    void EmitFor(float seconds)
    {
        var count = (int)_due;
        if (count > 0)
            Emit((int)MathF.Ceiling(count * Quality.Share));
        _due += Rate * seconds - count;
        _playedSeconds += seconds;
        IsPlaying = _playedSeconds < Duration;
    }

    void Move(float seconds)
    {
        for (var i = _flying.Count - 1; i >= 0; i--)
        {
            var particle = _flying[i];
            var velocity = particle.Velocity * MathF.Exp(-Drag * seconds) + Pull * seconds;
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
        var random = Dice.Value ??= new(1);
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

    /// <summary>Position and speed are the world's; angles are degrees with the clock, from the y axis.</summary>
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
