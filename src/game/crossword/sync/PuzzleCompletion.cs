using Tqv.Game.Core.Models;

namespace Tqv.RNX.Dto;

/// <summary>What the server is told of a solved puzzle.</summary>
public sealed record PuzzleCompletion(PuzzleData Data, int Seconds, int Stars);
