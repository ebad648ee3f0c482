/*
 * Runs the gallery page as a user would, with the entry "button" open. The page lives on an outer
 * stage, and the open entry is shown by a StageView that has an inner stage of its own; input
 * always goes to the outer one and has to find its way in. Results are read back from the texts in
 * the node tree.
 */
using System.Numerics;
using Engine;
using Norvo.UI.Gallery;

namespace Norvo.UI.Tests;

public class GalleryPageTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly GalleryPage page;

    public GalleryPageTests()
    {
        stage = new(loop, new(1600, 900));
        page = new(GalleryTable.Entries, GalleryTable.Find("button")!);
        stage.Default.Shape = CanvasShape.WideIfPossible;
        stage.Default.Add(page);
        // A tick of no length lets the page take shape before a test looks for its nodes.
        loop.Tick(0);
    }

    /// <summary>
    /// Looked up anew at each use, because opening another entry may change what the page holds.
    /// </summary>
    private StageView Exhibit => Find<StageView>(page).Single();

    [Theory]
    [InlineData(0, true, 1)]
    [InlineData(0, false, 0)]
    [InlineData(60, true, 0)]
    public void OnlyAClickOnAButtonThatAnswersIsWrittenDown(float way, bool isEnabled, int clicks)
    {
        if (!isEnabled)
            Click(Find<Text>(page).Single(text => text.Content == "disable"));
        Move(Exhibit, 0);
        stage.Pointer.Down(PointerButton.Left);
        Move(Exhibit, way);
        // The drag is noticed in a tick, so without this one the way of 60 could still end as a
        // click.
        loop.Tick(Loop.SecondsPerTick);
        stage.Pointer.Up(PointerButton.Left);

        var log = Find<EventLog>(page).SelectMany(Find<Text>).Select(text => text.Content);
        // Splitting at the phrase gives one piece more than there are matches, hence the minus
        // one.
        Assert.Equal(clicks, string.Concat(log).Split("\"Play on\": click").Length - 1);
    }

    [Fact]
    public void KeysThatTheOpenEntryHasNoUseForNarrowDownTheList()
    {
        stage.Keyboard.Press(new(Key.Tab));
        Assert.NotNull(Exhibit.Inner.Keyboard.ShownFocus);

        // The focused button has no use for letters, so they reach the list of entries; Enter then
        // opens the match.
        foreach (var letter in "sheet")
            stage.Keyboard.Type($"{letter}");
        stage.Keyboard.Press(new(Key.Enter));
        loop.Tick(0);

        Assert.Contains(Find<Text>(Exhibit.Inner.Default), text => text.Content == "Leave the puzzle?");
    }

    /// <summary>
    /// Walks the tree depth first and yields children before their parent; the starting node itself
    /// can be a match.
    /// </summary>
    private static IEnumerable<T> Find<T>(Node node) where T : Node =>
        node.Children.SelectMany(Find<T>).Concat(node is T found ? [found] : []);

    private void Click(Node node)
    {
        Move(node, 0);
        stage.Pointer.Down(PointerButton.Left);
        stage.Pointer.Up(PointerButton.Left);
        loop.Tick(0.2);
    }

    private void Move(Node node, float way)
    {
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the node.
        var corners = node.WorldCorners;
        stage.Pointer.Move((corners[0] + corners[2]) / 2 + new Vector2(way, 0));
    }
}
