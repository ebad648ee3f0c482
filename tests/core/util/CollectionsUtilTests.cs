/*
 * Tests the collection helpers: printing nested records on one line, deep copies, ranges, the
 * smallest element and the comparison of contents. The printed text also serves the copy test,
 * where it compares a whole tree in one step.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class CollectionsUtilTests
{
    [Fact]
    public void A_record_prints_on_one_line()
    {
        // Strings are printed without quotes or escapes, so "y, }" looks like part of the syntax
        // and the text cannot be read back reliably. An empty record keeps the space on either
        // side, which gives two between its braces.
        var record = new Dictionary<string, object?>
        {
            ["a"] = 1, ["b"] = new[] { "x", "y, }" }, ["c"] = null, ["d"] = 1e15, ["e"] = true,
            ["f"] = new Dictionary<int, string>(),
        };
        Assert.Equal("{ a = 1, b = [ x, y, } ], c = null, d = 1E+15, e = True, f = {  } }",
            CollectionsUtil.GetContentsAsString(record));
    }

    [Fact]
    public void A_record_that_contains_itself_ends_with_dots_and_is_not_copied()
    {
        var record = new Dictionary<string, object?>();
        // Following this reference would never end. Printing puts dots at each place where the
        // record meets itself, while copying throws.
        record["again"] = record;
        record["twice"] = record;
        Assert.Equal("{ again = ..., twice = ... }", CollectionsUtil.GetContentsAsString(record));
        Assert.Throws<InvalidOperationException>(() => CollectionsUtil.CloneDictionary(record));
    }

    [Fact]
    public void A_copy_shares_no_record_or_list()
    {
        var inner = new Dictionary<string, object?> { ["list"] = new List<object?> { 1L } };
        var record = new Dictionary<string, object?> { ["view"] = CollectionsUtil.AsReadOnly(inner) };
        var copy = CollectionsUtil.CloneDictionary(record);
        // The copy was made through a read-only view of inner. These two changes would show in it
        // if it shared either the list or the record.
        inner.GetList("list", null)!.Add(2L);
        inner["more"] = true;
        Assert.Equal("{ view = { list = [ 1 ] } }", CollectionsUtil.GetContentsAsString(copy));
    }

    [Fact]
    public void A_range_of_a_sequence_ends_with_it_and_one_of_a_list_is_checked()
    {
        // Only 3 and 4 are left from position 3 on, and a sequence accepts that shortfall from the
        // 10 asked for. A list that is too short throws.
        Assert.Equal([3, 4], CollectionsUtil.GetRange(Enumerable.Range(0, 5), 3, 10));
        Assert.Throws<ArgumentException>(() => CollectionsUtil.GetRange(new List<int> { 1, 2 }, 1, 10));
    }

    [Fact]
    public void The_first_of_the_smallest_wins()
    {
        string[] words = ["three", "one", "four", "two"];
        // "one" and "two" are equally short, so a later element must be strictly smaller to
        // replace the one found. No elements give an empty result, not an exception.
        Assert.Equal("one", CollectionsUtil.MinNoLinq(words, (a, b) => a.Length - b.Length).Value);
        Assert.True(CollectionsUtil.MinNoLinq<string>([], string.CompareOrdinal).IsEmpty);
    }

    [Fact]
    public void Contents_are_the_same_in_any_order()
    {
        var one = new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 };
        Assert.True(CollectionsUtil.SameContents(one, new Dictionary<string, int> { ["b"] = 2, ["a"] = 1 }));
        Assert.False(CollectionsUtil.SameContents(one, new Dictionary<string, int> { ["a"] = 1, ["c"] = 2 }));
        Assert.False(CollectionsUtil.SameContents(one, null));
    }
}
