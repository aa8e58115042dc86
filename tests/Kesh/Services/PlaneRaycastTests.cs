using System.Numerics;
using Kesh.Services;

namespace KeshTests.Services;

public class PlaneRaycastTests
{
    [Theory]
    [InlineData(1, 2, 3, 0, -1, 1, 1, 5)]
    [InlineData(3, 5, 4, 0, 1, 0, 0, 0)]        // points away from the ground
    [InlineData(3, 5, 4, 1, 0, 0, 0, 0)]        // is parallel to it
    public void ARayHitsTheGroundOrReturnsTheOrigin(float x, float y, float z, float dx, float dy, float dz, float groundX, float groundZ)
    {
        var service = new PlaneRaycastService();
        Assert.Equal(new Vector3(groundX, 0, groundZ), service.GetRayIntersectionPoint(new(new(x, y, z), new(dx, dy, dz))));
    }
}
