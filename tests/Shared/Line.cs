using Vantor.Rooms;

namespace Vantor;

/// <summary>A player's line to the rooms. It may be slow, lose much, and be cut for a while.</summary>
class Line(Timeline time)
{
    /// <summary>ms of silence after which a link counts as dead.</summary>
    public const int Silence = 2500;

    /// <summary>ms between two signs of life, and until a lost word is said again.</summary>
    const int SignOfLife = 100, Repeat = 100;

    readonly Random chance = new(1);

    /// <summary>Words that must arrive, and wait until the line is mended.</summary>
    readonly Queue<Action> held = [];

    /// <summary>One way, in ms.</summary>
    public int Latency { get; set; } = 20;
    public int Jitter { get; set; }
    public double Loss { get; set; }

    public virtual bool Cut
    {
        get;
        set
        {
            field = value;
            while (!value && held.TryDequeue(out var word)) time.After(Latency, word);
        }
    }

    /// <summary>How a player gets into the rooms over this line.</summary>
    public virtual RoomSettings WayOf(string player) => new("", 0, new SignIn(player, "", "", "")) { Way = client => new PlayersEnd(client, player, this, time) };

    /// <summary>Brings a word to the other end.</summary>
    /// <param name="last">When the last one arrives that must: they keep their order.</param>
    void Carry(Action word, ref double last, bool mayBeLost = false)
    {
        var arrives = time.Now + Latency + chance.Next(Jitter + 1);
        var isLost = chance.NextDouble() < Loss;
        if (mayBeLost && isLost) return;
        if (!mayBeLost) arrives = last = Math.Max(last, arrives + (isLost ? Repeat : 0));
        time.After(arrives - time.Now, Arrive);

        void Arrive()
        {
            if (!Cut) word();
            else if (!mayBeLost) held.Enqueue(Arrive);
        }
    }

    void Carry(byte[] frame, Action<byte[]> hear, ref double last) => Carry(() => hear(frame), ref last, mayBeLost: frame[0] >= (byte)Frame.Stream);

    /// <summary>A link as the player's game has it.</summary>
    sealed class PlayersEnd : Link
    {
        readonly Line line;
        readonly Timeline time;
        readonly ServersEnd other;
        readonly List<byte[]> said = [];
        double last, heard;
        bool isClosed;

        public PlayersEnd(RoomClient client, string player, Line line, Timeline time) : base(client)
        {
            (this.line, this.time, heard) = (line, time, time.Now);
            other = new ServersEnd(player, this, line, time);
            line.Carry(other.Enter, ref last);
            Listen();
        }

        public override double Time => time.Now;
        public override int Ping => 2 * line.Latency;
        public override void Send(ReadOnlySpan<byte> frame) => said.Add(frame.ToArray());
        public override void SendLoose(ReadOnlySpan<byte> frame) => Send(frame);
        public override void Receive() { }

        public override void Flush()
        {
            foreach (var frame in said) line.Carry(frame, other.Hear, ref last);
            said.Clear();
        }

        public override void Close(byte farewell)
        {
            isClosed = true;
            line.Carry(() => other.Leave(farewell == Farewell.ForGood), ref last);
        }

        public void Hear(byte[] frame)
        {
            if (!isClosed) Client.Arrive(frame);
        }

        /// <summary>Both ends notice that the line is cut once they have heard nothing for long.</summary>
        void Listen()
        {
            if (!line.Cut) heard = time.Now;
            if (time.Now - heard < Silence)
            {
                time.After(SignOfLife, Listen);
                return;
            }
            other.Leave(forGood: false);
            if (!isClosed) Client.Arrive(() => Client.LinkEnded(this, LossCause.Timeout, null));
        }
    }

    /// <summary>The same link as the server has it.</summary>
    sealed class ServersEnd(string player, PlayersEnd other, Line line, Timeline time) : Session(player, "1")
    {
        double last;
        bool isIn, hasLeft;

        public void Enter()
        {
            isIn = !hasLeft;
            if (isIn) time.Rooms.Enter(this);
        }

        public void Hear(byte[] frame)
        {
            if (isIn) time.Rooms.Receive(this, frame);
        }

        public void Leave(bool forGood)
        {
            if (isIn) time.Rooms.Lose(this, forGood);
            (isIn, hasLeft) = (false, true);
        }

        public override bool MayEnter(bool returns, long now) => time.TalkOf(UserId).MayEnter(returns, now);
        public override void Send(ReadOnlySpan<byte> frame) => line.Carry(frame.ToArray(), other.Hear, ref last);
        public override void SendLoose(ReadOnlySpan<byte> frame) => Send(frame);

        /// <summary>Nobody is thrown out here.</summary>
        public override void End(LossCause cause) => throw new NotSupportedException();
    }
}
