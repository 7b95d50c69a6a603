using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// What missions and tasks bring, and who comes in the waves of a survival battle.
partial class ObjectsHolderScript
{
    const int Waves = 35;

    /// <summary>One kind of monster.</summary>
    public sealed class MonsterDesc
    {
        public required string Name;
        public required GORef go;

        /// <summary>The first wave that it comes in.</summary>
        public int wave;

        /// <summary>How many come in each wave.</summary>
        public int[] waveCount = [];

        /// <summary>The name under which rooms make it.</summary>
        public string name => go.name;
    }

    public MonsterDesc[] monsterPrefabName = [];

    /// <summary>The game server's answer to a task that was done.</summary>
    public void TaskEnd(string reply)
    {
        if (Json.Parse(reply) is not JsonObject result) return;
        if (result["avail"] is JsonArray { Count: > 1 } avail) Zolt.GPS?.SetMoney(Json.Int(avail[1]));
        TaskBox.updateTask(Json.Int(result["task"]), Json.Int(result["score"]));
        TaskBox.Renew();
    }

    /// <summary>Thins out the waves of survival battles to what a group of players can stand.</summary>
    public void DoWave()
    {
        for (var wave = 0; wave < Waves; wave++)
        {
            var kinds = Array.FindAll(monsterPrefabName, kind => wave < kind.waveCount.Length);
            foreach (var kind in kinds)
                if (wave < kind.wave) kind.waveCount[wave] = Math.Min(kind.waveCount[wave], 0);
            var sum = kinds.Sum(kind => kind.waveCount[wave]);
            var most = (int)MathF.Round(wave * 0.5f) + 6 * (int)MathF.Ceiling((wave + 1) / 10f);
            if (most >= sum) continue;
            Log.Info($"Wave {wave} {sum} {most}");
            foreach (var kind in kinds) kind.waveCount[wave] = (int)MathF.Round((float)most / sum * kind.waveCount[wave]);
        }
    }
}
