using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Engine.Windowing;

namespace EngineTests.Drawing;

public class CameraControlTests
{
    [Fact]
    public void TheDraggedPointStaysUnderThePointer()
    {
        using var stage = new BoardStage();
        var rig = AddRig(stage);
        var pan = rig.Get<PanControl>()!;
        stage.Game.Drag(new Vector2(100, 100), new(120, 120));          // too short for a drag: less than 5 % of the window
        Assert.Equal(Vector3.Zero, rig.Transform.Position);

        // The drag begins at the edge of the dead zone, 30 pixels from the press.
        var grasped = stage.Camera.WindowToWorld(new(130, 100, 0));
        stage.Game.Drag(new Vector2(100, 100), new(250, 100), steps: 5);
        Near(grasped, stage.Camera.WindowToWorld(new(250, 100, 0)));
        (pan.Min, pan.Max) = (new(-0.5f, 0, -0.5f), new(0.5f, 0, 0.5f));
        stage.Game.Drag(new Vector2(100, 100), new(400, 400));
        Near(new(-0.5f, 0, -0.5f), rig.Transform.Position);

        pan.Enabled = false;
        stage.Game.Drag(new Vector2(400, 400), new(100, 100));
        Near(new(-0.5f, 0, -0.5f), rig.Transform.Position);
        pan.Enabled = true;
        // Over an element that covers the board, neither dragging nor the wheel has an effect.
        stage.Game.App.World.Add(new Canvas { Children = [new Image { Place = Place.Fill(), TakesRays = true }] });
        stage.Game.Drag(new Vector2(400, 400), new(100, 100));
        stage.Game.Wheel(new(300, 300), 2);
        Near(new(-0.5f, 0, -0.5f), rig.Transform.Position);
        Assert.Equal(3, rig.Get<ZoomControl>()!.Target);
    }

    [Fact]
    public void AnotherMouseButtonCanDragTheView()
    {
        using var stage = new BoardStage();
        var rig = stage.Game.App.World.Add(new SceneObject());
        rig.Add(new PanControl { Camera = stage.Camera, ByOtherButton = true, DeadZone = 0 });
        stage.Game.Drag(new Vector2(100, 100), new(250, 100));
        var input = stage.Game.App.Input;
        // A finger counts as the main button.
        foreach (var (phase, x) in new[] { (TouchPhase.Began, 100), (TouchPhase.Moved, 250), (TouchPhase.Ended, 250) })
        {
            input.Touch(new(0, phase, new(x, 100), default));
            stage.Game.Step();
        }
        Assert.Equal(Vector3.Zero, rig.Transform.Position);

        input.Add(new(InputKind.OtherPress, new(100, 100)));
        stage.Game.Step();
        stage.Game.Move(new(250, 100));
        Assert.NotEqual(Vector3.Zero, rig.Transform.Position);
        var there = rig.Transform.Position;
        input.Add(new(InputKind.OtherRelease, new(250, 100)));
        stage.Game.Step();
        stage.Game.Move(new(100, 100));
        Assert.Equal(there, rig.Transform.Position);
    }

    [Fact]
    public void TheWheelZoomsAroundThePointer()
    {
        using var stage = new BoardStage();
        var zoom = AddRig(stage).Get<ZoomControl>()!;
        (zoom.Minimum, zoom.Maximum) = (1, 4);
        var zooms = new List<float>();
        var updates = 0;
        zoom.Zoomed += zooms.Add;
        zoom.Updated += _ => updates++;
        var seen = stage.Camera.WindowToWorld(new(450, 150, 0));

        stage.Game.Wheel(new(450, 150), 2);
        Assert.Equal(2, zoom.Fingers);      // the wheel counts as two fingers
        Assert.InRange(stage.Camera.Zoom, zoom.Target + 0.1f, 2.99f);       // on its way from 3
        stage.Game.Run(1);
        Assert.Equal(zoom.Target, stage.Camera.Zoom);
        Assert.Equal(0, zoom.Fingers);
        Near(seen, stage.Camera.WindowToWorld(new(450, 150, 0)));
        Assert.Equal(61, updates, tolerance: 1);        // one in each frame
        Assert.InRange(zooms.Count, 3, 7);              // only noticeable changes

        stage.Game.Wheel(new(450, 150), 1);
        var place = zoom.Transform.Position;
        // Code that sets the target ends the zooming around the pointer.
        zoom.Target = 100;
        stage.Game.Run(1);
        Assert.Equal((4, place), (stage.Camera.Zoom, zoom.Transform.Position));
    }

    [Fact]
    public void TwoFingersZoomWithoutPanning()
    {
        using var stage = new BoardStage();
        var rig = AddRig(stage);
        Touch(TouchPhase.Began, fromMiddle: 50, movement: 0);
        Touch(TouchPhase.Moved, fromMiddle: 100, movement: 50);
        Assert.Equal(2, rig.Get<ZoomControl>()!.Fingers);
        Touch(TouchPhase.Ended, fromMiddle: 100, movement: 0);
        stage.Game.Run(1);
        // The fingers are twice as far apart as at first, so half as much is visible.
        Assert.Equal(3 / 2f, stage.Camera.Zoom, tolerance: 0.001f);
        Near(Vector3.Zero, rig.Transform.Position);

        void Touch(TouchPhase phase, float fromMiddle, float movement)
        {
            stage.Game.App.Input.Touch(new(1, phase, new(300 - fromMiddle, 300), new(-movement, 0)));
            stage.Game.App.Input.Touch(new(2, phase, new(300 + fromMiddle, 300), new(movement, 0)));
            stage.Game.Step();
        }
    }

    static SceneObject AddRig(BoardStage stage)
    {
        var rig = new SceneObject("Rig");
        stage.Camera.Object.SetParent(rig);
        rig.Add(new PanControl());
        rig.Add(new ZoomControl());
        return stage.Game.App.World.Add(rig);
    }

    static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 0.01f, $"{found} instead of {expected}");
}
