using System.Numerics;
using static Vantor.Engine.Tests.Laboratory;

namespace Vantor.Engine.Tests;

public class CameraTests
{
    public CameraTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(1000, 500);
    }

    static Camera Eye(Rect? viewport = null, float depth = 0)
    {
        var camera = new Camera { FieldOfView = 90, Depth = depth, Viewport = viewport ?? Rect.Unit };
        Scenes.Add(new SceneObject("eye")
        {
            Transform = { LocalPosition = new Vector3(0, 2, -5), LocalAngles = new Vector3(0, 90, 0) }, Parts = { camera },
        });
        return camera;
    }

    /// <summary>It looks along +x, so -z is on its right.</summary>
    [Theory]
    [InlineData(10, 2, -5, 500, 250, 10)]
    [InlineData(10, 7, -5, 500, 375, 10)]
    [InlineData(10, 2, -15, 750, 250, 10)]
    [InlineData(-10, 2, -5, 500, 250, -10)]
    public void A_point_of_the_world_has_its_place_on_the_screen(float x, float y, float z, float pixelX, float pixelY, float ahead)
    {
        Near(new Vector3(pixelX, pixelY, ahead), Eye().WorldToScreen(new Vector3(x, y, z)), 0.01f);
    }

    [Fact]
    public void The_ray_through_a_pixel_leads_to_what_is_seen_there()
    {
        foreach (var camera in new[] { Eye(), Eye(new Rect(0.7f, 0.6f, 0.25f, 0.3f)) })
        {
            var point = new Vector3(8, 4, -7);
            var pixel = camera.WorldToScreen(point);
            var (from, direction) = camera.ScreenRay(new Vector2(pixel.X, pixel.Y));
            Near(point, from + direction * Vector3.Distance(from, point), 0.01f);
        }
    }

    [Fact]
    public void Cameras_draw_from_the_deepest_to_the_one_on_top()
    {
        var (top, bottom, first, second) = (Eye(depth: 5), Eye(depth: -1), Eye(), Eye());
        Assert.Equal([bottom, first, second, top], Camera.InOrder());
    }

    [Fact]
    public void A_small_picture_in_the_picture_is_not_the_main_view()
    {
        var main = Eye();
        Eye(new Rect(0.7f, 0.7f, 0.3f, 0.3f), depth: 5);
        Assert.Same(main, Camera.Main);
        Assert.Same(Eye(depth: 1), Camera.Main);
    }
}
