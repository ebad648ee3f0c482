/*
 * Tries single clues against ClueRules, using the word list and word families of the sample
 * material. FaultOf returns null for a fair clue, else a sentence of which each case names a
 * telling part.
 */
using LocalBackend.Puzzles.Making;

namespace LocalBackend.Tests.Puzzles.Making;

public class ClueRulesTests
{
    /// <summary>
    /// A clue may not use its answer, a part of it (cream for ICECREAM) or a relative (sings for
    /// SINGER). Letters inside another word are no fault: Start and article both contain art. A
    /// short form must be hinted at, by "for short" or by an abbreviation such as "co.", and number
    /// and ending of clue and answer have to agree.
    /// </summary>
    [Theory]
    [InlineData("SINGER", "One with a microphone", null)]
    [InlineData("SINGER", "One who sings for a living", "holds its answer")]
    [InlineData("ICECREAM", "Cold cream in a cone", "holds its answer")]
    [InlineData("ART", "Art that hangs on a wall", "holds its answer")]
    [InlineData("ART", "Start of an article?", null)]
    [InlineData("RAIN", "What four letters from the sky may bring", "tells the length")]
    [InlineData("RAIN", "It falls, and falls, and falls, until every last picnic is spoilt", "longer than 60")]
    [InlineData("CEO", "Company's top person", "abbreviation")]
    [InlineData("CEO", "Company's top exec, for short", null)]
    [InlineData("CEO", "Head of a co.", null)]
    [InlineData("APPLES", "It keeps the doctor away", "answer of several")]
    [InlineData("APPLE", "They keep the doctor away", "answer of one")]
    [InlineData("WALKED", "Strolling", "another ending")]
    [InlineData("WALKING", "Strolled", "another ending")]
    [InlineData("WALK", "Strolls", "another ending")]
    public void A_clue_is_fair_and_has_the_form_of_its_answer(string answer, string clue, string? expected)
    {
        var material = Samples.Material;

        // Find has to know the answer, so a new case needs a word from the sample list.
        var fault = new ClueRules(material.Answers, material.Families).FaultOf(material.Answers.Find(answer)!, clue);

        if (expected is null)
            Assert.Null(fault);
        else
            Assert.Contains(expected, fault);
    }
}
