/*
 * Carries the presentation of one BonusPuzzleStructure, which holds it in its data field. It has
 * no logic and checks nothing, so readers must expect null in its texts.
 */
using System.Text.Json.Nodes;

namespace Tqv.RNX.Dto;

/// <summary>How a bonus puzzle is presented. Its flags are texts.</summary>
public sealed class Data
{
    public string? name;
    /// <summary>
    /// Being a text, a flag of "false" is still not null; its content has to be read.
    /// </summary>
    public string? inactive;
    public string? featured;
    public string? platform_facebook;
    public string? platform_ios;
    public string? platform_android;
    public string? platform_kindle;
    public string? puzzle_info;
    public string? link;
    public string? header_color;
    public string? banner;
    public string? sponsor;
    public string? featured_title;
    /// <summary>
    /// Zero also when nothing was set, as with the two dates below.
    /// </summary>
    public int reward;
    public string? loading;
    public JsonObject? puzzle_file;
    public string? icon_image_file;
    public string? puzzle_image_file;
    public string? preplay_main_image_file;
    public string? preplay_bottom_image_file;
    public string? postplay_main_image_file;
    public string? postplay_bottom_image_file;
    public string? is_purchasable;
    public string? is_locked;
    public string? is_starter_pack_bonus_puzzle;
    public string? bonus_puzzle_product_id;
    public int featured_start_date;
    public int featured_end_date;
}
