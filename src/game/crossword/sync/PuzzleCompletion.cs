using Tqv.Game.Core.Models;

namespace Tqv.Game.Managers.Dto;

/// <summary>What the server is told of a solved puzzle.</summary>
internal sealed record PuzzleCompletion(PuzzleData Data, int Seconds, int Stars);
