namespace Norvo.Mvt.Services.Track;

public enum GoodsType { Consumable, Durable }

public enum GoodsSubtype { Perpetual, Null }
