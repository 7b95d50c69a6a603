using Microsoft.Extensions.Hosting;

namespace Vantor.Server;

/// <summary>The servers live inside the game: signals that end the program are none of their business.</summary>
sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancelled) => Task.CompletedTask;
    public Task StopAsync(CancellationToken cancelled) => Task.CompletedTask;
}
