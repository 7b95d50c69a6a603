using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>Takes an answer of the game server as text.</summary>
public delegate void ServerCallback(string answer);

/// <summary>Takes an answer as JSON; one that is none is logged and told to nobody.</summary>
public delegate void JSONServerCallback(JsonNode? answer);

/// <summary>Takes an answer as it came.</summary>
public delegate void ServerCallbackBytes(byte[] answer);
