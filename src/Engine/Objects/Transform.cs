using System.Numerics;

namespace Engine;

/// <summary>
/// The position, rotation and scale of an object relative to its parent. Left-handed: x right, y up, z forward.
/// </summary>
public class Transform
{
    Vector3 _position;
    Quaternion _rotation = Quaternion.Identity;
    Vector3 _scale = Vector3.One;
    Matrix4x4 _toWorld, _toLocal;
    bool _isDirty = true, _isInverseDirty = true;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Grows with every change of the pose in the world; equal numbers mean that nothing moved.</summary>
    public int Version { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value)
                return;
            _rotation = value;
            Moved();
        }
    }

    /// <summary>The <see cref="LocalRotation"/> as angles about the three axes, in degrees.</summary>
    public Vector3 LocalEuler
    {
        get => Maths.ToEuler(_rotation);
        set => LocalRotation = Maths.FromEuler(value);
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            Moved();
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.PointToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * _rotation : _rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>The <see cref="Rotation"/> as angles about the three axes, in degrees.</summary>
    public Vector3 Euler
    {
        get => Maths.ToEuler(Rotation);
        set => Rotation = Maths.FromEuler(value);
    }

    /// <summary>The scale in the world; exact as long as no parent is both turned and stretched.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * _scale : _scale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public virtual Matrix4x4 ToWorld
    {
        get
        {
            if (_isDirty)
            {
                _isDirty = false;
                _isInverseDirty = true;
                _toWorld = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(_rotation) * Matrix4x4.CreateTranslation(LocalPosition);
                if (Parent is { } parent)
                    _toWorld *= parent.ToWorld;
            }
            return _toWorld;
        }
    }

    /// <summary>
    /// The matrix from the world to the object's own space. An axis scaled to 0 counts as
    /// unscaled, so that a flat object can still be hit.
    /// </summary>
    public Matrix4x4 ToLocal
    {
        get
        {
            var world = ToWorld;
            if (_isInverseDirty)
            {
                _isInverseDirty = false;
                if (!Matrix4x4.Invert(world, out _toLocal))
                    Matrix4x4.Invert(WithoutZeroScale(), out _toLocal);
            }
            return _toLocal;
        }
    }

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, ToWorld);
    public Vector3 PointToLocal(Vector3 point) => Vector3.Transform(point, ToLocal);

    public override string ToString() => Object.Path;

    /// <summary>Invalidates the world matrix after anything that it depends on has changed, on the object or an ancestor.</summary>
    internal void Moved()
    {
        Redrawing.Request(this);
        Invalidate();
    }

    void Invalidate()
    {
        Version++;
        // A dirty object has only dirty descendants, as reading their matrices would have updated its own.
        if (_isDirty)
            return;
        _isDirty = true;
        foreach (var child in Object.ChildList)
            child.Transform.Invalidate();
    }

    /// <summary>Returns the matrix to the world with a scale of 1 instead of 0.</summary>
    Matrix4x4 WithoutZeroScale()
    {
        var local = Matrix4x4.CreateScale(Maths.WithoutZeros(_scale)) * Matrix4x4.CreateFromQuaternion(_rotation) * Matrix4x4.CreateTranslation(LocalPosition);
        if (Parent is not { } parent)
            return local;
        var hasInverse = Matrix4x4.Invert(parent.ToWorld, out _);
        return local * (hasInverse ? parent.ToWorld : parent.WithoutZeroScale());
    }
}
