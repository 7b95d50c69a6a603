namespace Vantor.Rooms;

/// <summary>What a client says when it knocks: its protocol, the game's version and who it is.</summary>
static class Greeting
{
    const int Protocol = 0x524D0002;

    public static byte[] Write(SignIn signIn, string version) =>
        new PacketWriter().Int(Protocol).Text(version).Text(signIn.Id).Text(signIn.Uid).Text(signIn.Token).Text(signIn.V).Written.ToArray();

    /// <summary>None if this is no client of ours.</summary>
    public static (SignIn SignIn, string Version)? Read(ReadOnlySpan<byte> data)
    {
        try
        {
            var reader = new PacketReader(data);
            if (reader.Int() != Protocol) return null;
            var version = reader.Text();
            return (new SignIn(reader.Text(), reader.Text(), reader.Text(), reader.Text()), version);
        }
        catch (BadPacketException)
        {
            return null;
        }
    }
}
